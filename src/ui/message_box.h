// The program's message box. It answers the questions of question.h; windows that care for its place make their own.
#pragma once

#include "platform/controls/button.h"
#include "platform/controls/edit.h"
#include "platform/dialog.h"
#include "platform/picture.h"
#include "ui/question.h"

class CMessageBoxDlg : public CDialog {
 public:
  CMessageBoxDlg(CWnd* pParent, CQuestion question);

  // Wishes for its place on the screen; usually it stands in the middle of its parent. It is always pushed inside.
  CPoint m_ptTopLeft = kUnsetPoint;
  CPoint m_ptBottomRight = kUnsetPoint;
  CRect m_rcCenter;
  CPoint* m_pRememberedPos = nullptr;  // taken when it is set, and written whenever the box is moved

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  void OnPaint(CCanvas& canvas) override;
  void OnMove() override;
  void OnTimer(int) override { EndDialog(1); }

 private:
  void LayOut();
  void Place();

  CQuestion m_question;
  CPicture m_picture;
  CRect m_rcText;
  CEdit m_report;  // shows the text when it scrolls
  CButton m_first;
  CButton m_second;
  bool m_bReady = false;
};

// From here on the player answers all questions. The cursor returns to where it was.
void InstallMessageBox();
