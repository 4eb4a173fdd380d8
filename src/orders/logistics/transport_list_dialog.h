// "定期物動一覧": the regular transports, leg by leg. What the player changes holds at once; the maps show the selected
// route. Legs on which nothing moves are red, and a double click tells why.
#pragma once

#include "data/world/transport.h"
#include "ui/amount_field.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CRegularTransportListDlg : public CPictureDialog {
 public:
  explicit CRegularTransportListDlg(CWnd* pParent);
  ~CRegularTransportListDlg() override;

  bool OnInitDialog() override;
  void OnFirstIdle() override {}
  void OnNotice(int nId, ENotice notice) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;
  CActionMenu GetMenuAt(CPoint at) override;
  void OnOK() override { EndDialog(kOk); }

 private:
  CTransportArray GetLegs() const;  // of the selected route
  CTransport* GetLeg() const { return GetLegs().GetAt(m_legs.GetCurSel()); }
  void ShowRoute(int nRoute);
  void ShowLegs(int nLeg);
  void ShowLeg();
  void Rename();
  void Delete();
  void Load();
  void Save();

  CNotifyListBox m_routes;
  CNotifyListBox m_legs;
  CAmountField m_aAmounts[kMaterialCount];
  CAmountField m_aKeepLevels[kMaterialCount];
};
