// 根拠地総覧: all bases of the map.
#pragma once

class CBase;

// The base that comes before (-1) or after (1): as the list has them while it is open. Goes round at the ends.
CBase* GetNeighbourBase(const CBase* pBase, int nBy);
