// The screens of the phases in which factories make aircraft, engines, land weapons and chassis. All are one pattern:
// the factories, the types that they can make, what lies in the national stockpile, and the pattern of orders that the
// player has registered.
//
//   class CEngineProductView : public CProductView<CAirStockView, CEngineIndustry, CEngine, CProductionQuantityDlg> {
//     CListRow GetTypeRow(CEngine& engine) const override;
//     bool PassesFilter(const CEngine& engine, int nFilter) const override;
//   };
#pragma once

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "phases/turn_screen_view.h"
#include "platform/picture.h"
#include "production/industry.h"
#include "production/industry_layout.h"
#include "ui/amount_field.h"
#include "ui/cursor_back.h"
#include "ui/key_forward_combo_box.h"
#include "ui/notify_list_box.h"

class CAir;
class CChassis;
class CEngine;
class CLand;

// A list of types. The selection stays with its type; one that is gone hands it to the row above.
template <class T>
class CTypeListBox : public CNotifyListBox {
 public:
  T& GetType(int i) const { return *m_aTypes[i]; }
  T* GetSelected() const { return GetCurSel() < 0 ? nullptr : m_aTypes[GetCurSel()]; }

  void Show(std::vector<T*> aTypes) {
    const int nSelected = GetCurSel();
    const T* const pSelected = GetSelected();
    m_aTypes = std::move(aTypes);
    Refill(static_cast<int>(m_aTypes.size()));
    const auto it = std::find(m_aTypes.begin(), m_aTypes.end(), pSelected);
    if (it != m_aTypes.end())
      SetCurSel(static_cast<int>(it - m_aTypes.begin()));
    else if (pSelected)
      SetCurSel(std::min(std::max(nSelected - 1, 0), GetCount() - 1));
  }

 private:
  std::vector<T*> m_aTypes;
};

class CIndustryView : public CTurnScreen {
 public:
  enum ESpot { kRegister = kFirstControl, kProduce, kResume, kScrapPart, kScrapProduct, kNavy, kArmy, kSpotEnd };
  enum EControl { kFactories = kSpotEnd, kTypes, kParts, kProducts, kPattern, kTypeFilter, kProductFilter };

  CIndustryView(const CScreenEntry& entry, const std::string& strPicture, const CIndustryLayout& layout);

  void OnInitialUpdate() override;
  void OnDataChanged() override { Refresh(); }
  void FinishPhase() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  void DrawContents(CCanvas& canvas) override;

 protected:
  virtual void RefreshTypes(int nFilter) = 0;
  virtual void ProduceSelected() = 0;
  virtual void RefreshStocks(int nFilter) = 0;
  virtual void ScrapSelectedPart() = 0;
  virtual void ScrapSelectedProduct() = 0;
  virtual int GetSpotAfterPattern() const { return kEndPhase; }  // Enter alone leads through a turn without changes

  void Refresh();
  void SelectFirst();  // factory and type

  // Set by the classes that hold them.
  CIndustry* m_pIndustry = nullptr;
  CNotifyListBox* m_pTypes = nullptr;
  CNotifyListBox* m_pParts = nullptr;
  CNotifyListBox* m_pProducts = nullptr;

 private:
  void CreateFilter(CKeyForwardComboBox& box, int nId, const CIndustryList& layout);
  CListRow GetFactoryRow(const CBase& factory) const;
  void DrawFactories(CCanvas& canvas);

  const CIndustryLayout& m_layout;
  CTypeListBox<CBase> m_factories;
  CNotifyListBox m_pattern;
  std::vector<CIndustry::CPatternRow> m_aPattern;
  CKeyForwardComboBox m_typeFilter;
  CKeyForwardComboBox m_productFilter;
  CPicture m_marks;
};

// ---- what lies in the national stockpile, beside the types that the phase makes

class CAirStockView : public CIndustryView {
 public:
  CAirStockView(const CScreenEntry& entry, const std::string& strPicture, const CIndustryLayout& layout);

 protected:
  void RefreshStocks(int nFilter) override;
  void ScrapSelectedPart() override;
  void ScrapSelectedProduct() override;

  static bool PassesRoleFilter(const CAir& air, int nFilter);

 private:
  CTypeListBox<CEngine> m_engines;
  CTypeListBox<CAir> m_aircraft;
};

class CLandStockView : public CIndustryView {
 public:
  CLandStockView(const CScreenEntry& entry, const std::string& strPicture, const CIndustryLayout& layout);

 protected:
  void RefreshStocks(int nFilter) override;
  void ScrapSelectedPart() override;
  void ScrapSelectedProduct() override;

 private:
  CTypeListBox<CChassis> m_chassis;
  CTypeListBox<CLand> m_lands;
};

// ---- the types that the phase makes

template <class TStockView, class TIndustry, class T, class TQuantityDlg>
class CProductView : public TStockView {
 public:
  CProductView(const CScreenEntry& entry, const std::string& strPicture, const CIndustryLayout& layout)
      : TStockView(entry, strPicture, layout), m_industry(ActiveDoc(), entry.bPhaseStart) {
    this->m_pIndustry = &m_industry;
    this->m_pTypes = &m_types;
    m_types.getRow = [this](int i) { return GetTypeRow(m_types.GetType(i)); };
    m_types.getMenu = [this](int i) {
      T& type = m_types.GetType(i);
      CActionMenu menu = RecordMenu(type);
      menu.push_back({type.m_strName + "の生産中止(&S)", [this, &type, i] {
                        m_industry.StopProduction(type);
                        this->Refresh();
                        m_types.SetCurSel(std::min(i, m_types.GetCount() - 1));
                      }});
      return menu;
    };
  }

 protected:
  virtual CListRow GetTypeRow(T& type) const = 0;
  virtual bool PassesFilter(const T& /*type*/, int /*nFilter*/) const { return true; }

  void RefreshTypes(int nFilter) override {
    std::vector<T*> aTypes = m_industry.GetProducible();
    std::erase_if(aTypes, [&](const T* p) { return !PassesFilter(*p, nFilter); });
    m_types.Show(std::move(aTypes));
  }
  void ProduceSelected() override {
    T* const pType = m_types.GetSelected();
    if (!pType) return;
    const CCursorBack back;
    const CDimmed dimmed(*this);
    TQuantityDlg dialog(this, *pType, m_industry.GetOrder(*pType));
    if (dialog.DoModal() != kOk) return;
    m_industry.Produce(*pType, dialog.m_nRequested == kMaximumAmount ? TIndustry::kMaximum : dialog.m_nQuantity);
  }
  // A cost, red when it forbids even a single one.
  static CListCell GetCostCell(const CProductionOrder& order, int nNeed, int nTenths) {
    return {FormatTenths(nTenths), order.IsShort(nNeed) ? kRed : kWhite};
  }
  static std::string GetMadeText(int nMade) { return nMade == TIndustry::kMaximum ? "最大" : std::to_string(nMade); }

  TIndustry m_industry;

 private:
  CTypeListBox<T> m_types;
};
