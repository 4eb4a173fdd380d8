/*
 * Asks how many of a machine part to scrap and shows the iron this would bring. Engines and
 * chassis are first reduced to a name and an iron content, so one dialog serves both; the caller
 * does the scrapping.
 */
#include "production/part_dialogs.h"

#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "production/part_dialogs_layout.h"
#include "production/part_scrap.h"
#include "ui/cells.h"

namespace {
constexpr CSpot kScrapSpots[] = {
    {kCancel, kPartScrapCancel}, {kOk, kPartScrapOk}, {kQuantityField, {.place = kPartScrapField}}};
}  // namespace

CMachinePart::CMachinePart(const CEngine& engine) : strName(engine.m_strName), nIron(engine.m_nIron) {}
CMachinePart::CMachinePart(const CChassis& chassis) : strName(chassis.m_strName), nIron(chassis.m_nIron) {}

CScrapAmountDlg::CScrapAmountDlg(CWnd* pParent, const CMachinePart& part, int nStock, int nIron, int nMost)
    : CQuantityDlg(pParent, "廃棄", "scrap5.bmp", kPartScrapSize, kScrapSpots),
      m_part(part),
      m_nStock(nStock),
      m_nIron(nIron),
      m_nMost(nMost) {
  m_bShowsMaximum = false;
}

void CScrapAmountDlg::DrawContents(CCanvas& canvas) {
  // Worked out at each drawing from the current quantity, so the iron gained and the new total
  // follow what is typed in.
  const int nReclaimed = GetIronOfParts(m_part.nIron, m_nQuantity);
  DrawCells(canvas, kPartScrapCells,
            {m_part.strName, std::to_string(m_nStock), std::to_string(m_nIron), std::to_string(nReclaimed),
             std::to_string(m_nIron + nReclaimed)});
}
