#include "production/part_dialogs.h"

#include <algorithm>

#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "platform/text.h"
#include "production/part_dialogs_layout.h"
#include "ui/cells.h"

namespace {
constexpr CSpot kProductSpots[] = {
    {kQuantityField, {.place = kPartProductField}}, {kCancel, kPartProductCancel}, {kOk, kPartProductOk}};
constexpr CSpot kScrapSpots[] = {
    {kCancel, kPartScrapCancel}, {kOk, kPartScrapOk}, {kQuantityField, {.place = kPartScrapField}}};

int64_t InTenths(int n) { return static_cast<int64_t>(n) * 10; }
int RoundUpTenths(int64_t nTenths) { return static_cast<int>((nTenths + 9) / 10); }
}  // namespace

CMachinePart::CMachinePart(const CEngine& engine)
    : strName(engine.m_strName), nStock(engine.m_nStock), nManHours(engine.m_nManHours), nIron(engine.m_nIron) {}

CMachinePart::CMachinePart(const CChassis& chassis)
    : strName(chassis.m_strName), nStock(chassis.m_nStock), nManHours(chassis.m_nCost), nIron(chassis.m_nIron) {}

// ---- production

CProductionQuantityDlg::CProductionQuantityDlg(CWnd* pParent, const CMachinePart& part, int nManHours, int nIron)
    : CQuantityDlg(pParent, "生産", "product4d.bmp", kPartProductSize, kProductSpots),
      m_part(part),
      m_nManHours(nManHours),
      m_nIron(nIron) {}

int CProductionQuantityDlg::GetMaxQuantity() const {
  int64_t nMost = CEngine::kMaxStock - m_part.nStock;  // the same for chassis
  if (m_part.nManHours > 0) nMost = std::min(nMost, InTenths(m_nManHours) / m_part.nManHours);
  if (m_part.nIron > 0) nMost = std::min(nMost, InTenths(m_nIron) / m_part.nIron);
  return static_cast<int>(nMost);
}

void CProductionQuantityDlg::DrawContents(CCanvas& canvas) {
  const int64_t nQuantity = m_nQuantity;
  const int nManHours = RoundUpTenths(nQuantity * m_part.nManHours);
  const int nIron = RoundUpTenths(nQuantity * m_part.nIron);
  DrawCells(canvas, kPartProductCells,
            {m_part.strName, std::to_string(m_part.nStock), Format("最大%dまで生産可能", GetMaxQuantity()),
             std::to_string(m_nManHours), std::to_string(nManHours), std::to_string(m_nManHours - nManHours),
             std::to_string(m_nIron), std::to_string(nIron), std::to_string(m_nIron - nIron)});
}

// ---- scrapping

CScrapAmountDlg::CScrapAmountDlg(CWnd* pParent, const CMachinePart& part, int nStock, int nIron, int nMost)
    : CQuantityDlg(pParent, "廃棄", "scrap5.bmp", kPartScrapSize, kScrapSpots),
      m_part(part),
      m_nStock(nStock),
      m_nIron(nIron),
      m_nMost(nMost) {
  m_bShowsMaximum = false;
}

int CScrapAmountDlg::GetIronReclaimed() const {
  return static_cast<int>(static_cast<int64_t>(m_nQuantity) * m_part.nIron / 10);
}

void CScrapAmountDlg::DrawContents(CCanvas& canvas) {
  const int nReclaimed = GetIronReclaimed();
  DrawCells(canvas, kPartScrapCells,
            {m_part.strName, std::to_string(m_nStock), std::to_string(m_nIron), std::to_string(nReclaimed),
             std::to_string(m_nIron + nReclaimed)});
}
