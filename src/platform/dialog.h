// Dialogs. Most are a picture with hot spots: a caption and a client area of exact size.
//
//   CNameDlg dialog(this);
//   dialog.m_strName = ship.m_strName;
//   if (dialog.DoModal() == kOk) ship.m_strName = dialog.m_strName;
//
// The object outlives its window; some are never shown and only calculate.
#pragma once

#include <string>

#include "platform/window.h"

class CDataExchange;

class CDialog : public CWnd {
 public:
  // Without a parent, or with the main window, the dialog belongs to the innermost modal one, else to the main window
  // or the one like it in which the player works.
  explicit CDialog(CWnd* pParent = nullptr, std::string strCaption = {}, CSize client = {200, 100})
      : m_strCaption(std::move(strCaption)), m_client(client), m_pParentWnd(pParent) {}

  // Runs until EndDialog; everything else is served meanwhile. The owner, the main window and all dialogs that wait
  // already are disabled: data windows can be used on, but nothing that changes the game.
  int DoModal();
  // Opens it beside the others. EndDialog then keeps the result and destroys the window.
  bool CreateModeless();
  void EndDialog(int nResult);
  int GetResult() const { return m_nResult; }

  // The button that Enter presses while no other one has the focus.
  void SetDefaultButton(int nId);
  int GetDefaultButton() const { return m_nDefaultButton; }

  virtual void DoDataExchange(CDataExchange&) {}
  void UpdateData(bool bSave);  // true: from the controls to the members

  // Before it is shown. It is centred afterwards unless it was moved. True: the first tab stop gets the focus.
  virtual bool OnInitDialog() { return true; }
  virtual void OnOK();  // stores the controls' values first
  virtual void OnCancel() { EndDialog(kCancel); }
  // Once, after it was painted for the first time: the place to put the cursor on a button, or to begin.
  virtual void OnFirstIdle() {}
  // Nothing is left to do: then, and after each later batch of messages.
  virtual void OnIdle() {}

  void OnClose() override { OnCancel(); }
  bool OnUpdateCommand(CCommandState&) override { return true; }  // items of its menus can be chosen
  bool RouteCommand(int nCommand) override;
  bool OnDialogKey(const CKeyPress& key, CWnd& focus) override;
  void OnPaint(CCanvas& canvas) override;

 protected:
  std::string m_strCaption;
  CSize m_client;  // until it is open; then SetClientSize

 private:
  bool Open(CWnd* pOwner);

  CRef<CWnd> m_pParentWnd;
  int m_nResult = 0;
  int m_nDefaultButton = kOk;
  bool m_bModal = false;
  bool m_bEnded = false;
  bool m_bIdle = false;  // has been
};
