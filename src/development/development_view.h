// The screens on which the player follows what is developed. Each line shows its current thing and the list of all that
// it knows; its symbol opens the commands. A screen adds its layout, its rules and what is told of its records.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "development/development.h"
#include "development/development_layout.h"
#include "phases/turn_screen_view.h"
#include "ui/cells.h"
#include "ui/notify_list_box.h"

class CDevelopCommandDlg;

class CDevelopmentView : public CTurnScreen {
 public:
  CDevelopmentView(const CScreenEntry& entry, const std::string& strPicture, const CDevelopmentLayout& layout,
                   CSpot own = {});

  void OnInitialUpdate() override;
  void FinishPhase() override;
  void OnDataChanged() override;
  bool UsesRows() const override { return false; }

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 protected:
  static constexpr int kOwnSpot = kFirstControl;     // that one of the screens adds
  static constexpr int kFirstSymbol = kOwnSpot + 1;  // the spot of each line

  void SetDevelopment(CDevelopment& development);
  int Run(CDevelopCommandDlg& dialog);

  virtual bool SelectsFirst() const { return false; }  // of each list
  virtual void Command(int nLine) = 0;
  virtual void DrawSymbolOf(CCanvas& canvas, CPoint at, int nLine) const = 0;  // of an idle line, too
  virtual std::vector<CListCell> GetData(int /*nLine*/) const { return {}; }   // in the order of the layout
  virtual std::vector<CListCell> GetRow(int nLine, int i) const;
  virtual CActionMenu GetMenu(int nLine, int i) = 0;
  virtual std::vector<const char*> GetNotes() const { return {}; }  // written below the lines

 private:
  int GetLineCount() const { return static_cast<int>(m_layout.lines.size()); }
  void DrawLine(CCanvas& canvas, int nLine);

  const CDevelopmentLayout& m_layout;
  CDevelopment* m_pDevelopment = nullptr;
  std::array<CNotifyListBox, 4> m_aLists;
  int m_nCommanded = CDevelopment::kNone;  // the line whose commands are open
};

// The commands for a line. What can't be done is grey.
class CDevelopCommandDlg : public CPictureDialog {
 public:
  CDevelopCommandDlg(CWnd* pParent, const std::string& strPicture, const CDevelopCommandLayout& layout,
                     const CDevelopment& development, int nLine);

  void OnFirstIdle() override { PutCursorOnFirst(); }
  bool IsSpotEnabled(int nSpot) const override { return nSpot != kPrefer || m_development.CanPrefer(m_nLine); }
  void OnSpot(int nSpot) override { EndDialog(nSpot); }
  void DrawContents(CCanvas& canvas) override;

  int GetLine() const { return m_nLine; }

 private:
  const CDevelopCommandLayout& m_layout;
  const CDevelopment& m_development;
  const int m_nLine;
};
