// Frames of information windows: they stay until the player closes them, and come back where he left them. There is one
// of each kind, beside the function that opens it:
//
//   void ShowLandData(CLand& land) {
//     static CInfoWindow<CLandDataView> window("陸上兵力データ", LANDDATAFRAME, kLandDataSize);
//     window.Open(*Desktop().GetMainWindow()).SetLand(land);
//   }
#pragma once

#include <string>

#include "platform/frame.h"
#include "ui/data_watcher.h"

class CInfoFrame : public CFrameWnd {
 public:
  CInfoFrame(CRect& rcSaved, CSize sheet) : m_rcSaved(rcSaved), m_sheet(sheet) {}

  // A sheet has the size of its picture, other windows can be sized. The first time it stands over the main window.
  void Open(CWnd& mainWindow, const std::string& strCaption);
  void Place(CWnd& mainWindow);  // once it has its view and menu

  void OnMove() override;
  void OnSize() override;
  void OnActivate(bool bActive) override;
  void OnIdleUpdate() override;

 private:
  void Remember();

  CRect& m_rcSaved;  // the setting; empty: never placed
  CSize m_sheet;     // none: can be sized
  bool m_bPlaced = false;
  bool m_bWaiting = false;  // a rule does, for an answer elsewhere
};

template <class TView>
class CInfoWindow {
 public:
  // Without a sheet's size the window can be sized.
  CInfoWindow(std::string strCaption, CRect& rcSaved, CSize sheet = {})
      : m_strCaption(std::move(strCaption)), m_rcSaved(rcSaved), m_sheet(sheet) {}

  TView* Get() const { return m_pView && m_pView->IsWindow() ? m_pView.Get() : nullptr; }
  bool IsOpen() const { return Get() != nullptr; }

  // The open one comes to the front; else it is made and updated for the first time.
  template <class... Args>
  TView& Open(CWnd& mainWindow, Args&&... args) {
    if (TView* pView = Get()) {
      pView->GetTopWindow()->Restore();
      return *pView;
    }
    auto& frame = CWnd::Create<CInfoFrame>(m_rcSaved, m_sheet);
    frame.Open(mainWindow, m_strCaption);
    TView& view = frame.template CreateView<TView>(std::forward<Args>(args)...);
    m_pView = &view;
    view.OnInitialUpdate();
    frame.Place(mainWindow);
    return view;
  }
  void Close() {
    if (TView* pView = Get()) pView->GetTopWindow()->DestroyWindow();
  }

 private:
  std::string m_strCaption;
  CRect& m_rcSaved;
  CSize m_sheet;
  CRef<TView> m_pView;
};

// What views of information windows hear: of their frame, and of every change of data. However much changes, they read
// their records anew once, before the next painting.
class CInfoView : public CDataWatcher {
 public:
  explicit CInfoView(CWnd& wnd) : m_wnd(wnd) {}

  virtual void RefreshAll() = 0;
  virtual bool ShowsRecords() const { return true; }  // else its window stays open when another game is loaded
  virtual void OnFrameActivated(bool /*bActive*/) {}
  void OnDataChanged(int /*nKind*/, const void* /*pRecord*/) override { RefreshSoon(); }
  void RefreshSoon();

 protected:
  bool TakeRefreshStep(const CStep& step);  // for the window's OnStep: false, it is another one

 private:
  CWnd& m_wnd;
  bool m_bRefreshDue = false;
};
