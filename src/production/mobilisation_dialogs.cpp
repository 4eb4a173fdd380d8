/*
 * Runs two small modal dialogs whose answers the mobilisation screen applies itself. The first
 * ends with the id of the chosen spot, so its spot ids double as results, and a number key has to
 * pass the same test as a click. The second asks for a number of squads and draws the stocks, the
 * need and the rest afresh from the mobilisation it refers to. Both hold references, so the town
 * and the mobilisation must outlive them, and neither dialog changes them here.
 */
#include "production/mobilisation_dialogs.h"

#include "data/forces/chassis.h"
#include "data/world/base_texts.h"
#include "platform/text.h"
#include "production/mobilisation_layout.h"
#include "ui/cells.h"
#include "ui/symbols.h"

// ---- the mode of a town

namespace {
constexpr CSpot kModeSpots[] = {{CMobilizeModeDlg::kNormal, kMobiliseNormal},
                                {CMobilizeModeDlg::kDouble, kMobiliseDouble},
                                {CMobilizeModeDlg::kNone, kMobiliseNone},
                                {kCancel, kMobiliseModeCancel}};
}

CMobilizeModeDlg::CMobilizeModeDlg(CWnd* pParent, const CBase& base)
    : CPictureDialog(pParent, "動員", "product3a.bmp", kMobiliseModeSize, kModeSpots), m_base(base) {}

// Only the two modes that call men up depend on the town. None and cancel are always open, so
// there is a way out of the dialog whatever the town allows.
bool CMobilizeModeDlg::IsSpotEnabled(int nSpot) const {
  if (nSpot == kNormal) return CMobilisation::IsModeAllowed(m_base, kNormalMobilisation);
  return nSpot != kDouble || CMobilisation::IsModeAllowed(m_base, kDoubleMobilisation);
}

bool CMobilizeModeDlg::OnAccelerator(const CKeyPress& key) {
  // The order is that of the digits, not of the enum: key 0 gives kNone, 1 kNormal and 2 kDouble.
  // The index i is thus both the offset from the zero key and the place in this table.
  constexpr int kResults[] = {kNone, kNormal, kDouble};
  for (int i = 0; i < 3; ++i)
    if ((key.nKey == kKey0 + i || key.nKey == kKeyNumpad0 + i) && IsSpotEnabled(kResults[i])) {
      EndDialog(kResults[i]);
      return true;
    }
  // A digit whose mode is disabled also ends up here, so the dialog stays open unless the base
  // class does something with the key.
  return CPictureDialog::OnAccelerator(key);
}

void CMobilizeModeDlg::DrawContents(CCanvas& canvas) {
  DrawCells(canvas, kMobiliseModeCells,
            {m_base.GetName(), CitySizeNames[m_base.m_nCitySize], std::to_string(m_base.m_nCivilLevel)});
}

// ---- how many squads

namespace {
constexpr CSpot kCountSpots[] = {
    {kQuantityField, {.place = kMobiliseCountField}}, {kCancel, kMobiliseCountCancel}, {kOk, kMobiliseCountOk}};
}

CMobilizeCountDlg::CMobilizeCountDlg(CWnd* pParent, const CMobilisation& mobilisation, int nType)
    : CQuantityDlg(pParent, "動員", "product3b.bmp", kMobiliseCountSize, kCountSpots),
      m_mobilisation(mobilisation),
      m_nType(nType) {
  // DrawContents writes the maximum itself, in the third cell.
  m_bShowsMaximum = false;
}

void CMobilizeCountDlg::DrawContents(CCanvas& canvas) {
  const CLand& type = *m_mobilisation.GetTypes()[m_nType];
  const CMobilisation::CLimits limits = m_mobilisation.GetLimits(m_nType);
  const CChassis* const pChassis = type.m_pChassis;
  std::vector<CListCell> texts = {type.m_strName, std::to_string(type.m_nStock),
                                  Format("最大%d分隊迄動員可能", limits.GetMaximum())};
  // Adds three cells in the order of the layout: there, needed, left. Three rows between the three
  // opening texts and the chassis name make the thirteen cells of kMobiliseCountCells.
  const auto addRow = [&](int nThere, int nNeeded, bool bShort) {
    texts.push_back({std::to_string(nThere), bShort ? kRed : kWhite});
    texts.push_back(std::to_string(nNeeded));
    texts.push_back(std::to_string(nThere - nNeeded));
  };
  // Red goes by the limit and not by the number typed in: it marks a resource that does not
  // suffice for even one squad.
  addRow(m_mobilisation.GetMaterialLeft(kIron), CMobilisation::GetIronNeed(type, m_nQuantity), limits.nIron <= 0);
  addRow(m_mobilisation.GetHorsesLeft(), m_nQuantity * type.m_nHorses, limits.nHorses <= 0);
  // A type without a chassis shows 0, 0 and 0, and dashes in place of the name.
  addRow(pChassis ? m_mobilisation.GetChassisLeft(*pChassis) : 0, pChassis ? m_nQuantity : 0, limits.nChassis <= 0);
  texts.push_back(pChassis ? pChassis->m_strName : std::string(14, '-'));
  DrawSymbol(canvas, kMobiliseCountSymbol.TopLeft(), "landsymbg.bmp", "landsym%d.bmp", type.m_nGraphic);
  DrawCells(canvas, kMobiliseCountCells, texts);
}
