// "ターン情報": the date, what is left of the turn, how the war goes, and how far the scenario's goals are reached.
#pragma once

#include <string>
#include <vector>

#include "ui/picture_window.h"

class CKavrelDoc;

class CTurnInfoDlg : public CPictureDialog {
 public:
  explicit CTurnInfoDlg(CWnd* pParent);
  void DrawContents(CCanvas& canvas) override;

  static std::vector<std::string> GetValues(CKavrelDoc& doc);  // for the cells of turn_info_layout.h
  static std::vector<std::string> DescribeGoals(CKavrelDoc& doc);
};
