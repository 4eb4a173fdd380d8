// What the player does with a development line: its type can be looked at, changed and given up.
#pragma once

#include "development/air_development.h"
#include "ui/picture_window.h"

class CAirDevelopCommandDlg : public CPictureDialog {
 public:
  CAirDevelopCommandDlg(CWnd* pParent, CAirDevelopment& development, int nLine);

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  bool ConfirmEnd(bool bChange) const;
  void ChangeDevelopment();
  void CancelDevelopment();

  CAirDevelopment& m_development;
  int m_nLine;
};

// Whose types are offered; then one of them is chosen.
class CAirDevelopMakerDlg : public CPictureDialog {
 public:
  CAirDevelopMakerDlg(CWnd* pParent, const CAirDevelopment& development, int nLine);

  CAir* GetChosen() const { return m_pChosen; }

  void OnFirstIdle() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;

 private:
  const CAirDevelopment& m_development;
  int m_nLine;
  CAir* m_pChosen = nullptr;
};

// The types that could be developed, one on each page. They can be chosen, or only looked at.
class CAirDevelopStartDlg : public CPictureDialog {
 public:
  CAirDevelopStartDlg(CWnd* pParent, CAirArray candidates, bool bListOnly);

  CAir* GetChosen() const { return m_candidates.GetAt(m_nPage); }

  void OnFirstIdle() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnSpotDoubleClick(int nSpot) override { Act(nSpot); }
  CActionMenu GetMenuAt(CPoint at) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CAirArray m_candidates;
  int m_nPage = 0;
};
