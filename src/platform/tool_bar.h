// The strip of picture buttons below a frame's menu.
#pragma once

#include <string>
#include <vector>

#include "platform/picture.h"
#include "platform/tool_tip.h"
#include "platform/window.h"

class CMenu;

class CToolBar : public CWnd {
 public:
  static constexpr int kButtonSize = 20;  // as large as the faces, which leave room for the edge

  // Faces stand side by side in the picture, in the order of the commands. The menu gives the tips their texts.
  void SetButtons(const CPicture* pFaces, std::vector<int> aCommands, const CMenu& menu);
  int GetHeight() const;
  void UpdateStates();                       // asks the frame; repaints what has changed
  void SetNote(const std::string& strNote);  // at the right end

  void OnPaint(CCanvas& canvas) override;
  void OnMouseMove(const CMousePoint& point) override;
  void OnMouseLeave() override { Light(-1); }
  void OnLButtonDown(const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override { OnLButtonDown(point); }
  void OnLButtonUp(const CMousePoint& point) override;
  void OnCaptureLost() override;

 private:
  struct CButtonState {
    int nCommand = 0;
    bool bEnabled = true;
    bool bChecked = false;
  };
  CRect GetButtonRect(int i) const;
  int ButtonFromPoint(CPoint at) const;
  void Light(int i);

  const CPicture* m_pFaces = nullptr;
  CPicture m_fadedFaces;
  std::vector<CButtonState> m_aButtons;
  std::string m_strNote;
  CToolTip m_tip;
  int m_nLit = -1;
  int m_nPressed = -1;
};
