// News that deserve a picture.
#pragma once

#include <string>

class CWnd;

// The number of its picture, "infodsp%d.bmp".
enum ENewsPicture { kNewsFleetsByDay = 1, kNewsFleetsByNight = 2, kNewsFleetRaid = 4 };

void ShowNews(CWnd* pParent, ENewsPicture picture, const std::string& strText);
