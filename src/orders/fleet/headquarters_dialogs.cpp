#include "orders/fleet/headquarters_dialogs.h"

#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/name_dialogs.h"
#include "orders/fleet/headquarters.h"
#include "orders/fleet/headquarters_layout.h"
#include "ui/data_watcher.h"

namespace {

enum { kFound = kFirstControl, kRemove, kRename, kEmbark, kLand };
constexpr CSpot kEditSpots[] = {
    {kFound, HQButton(0)}, {kRemove, HQButton(1)}, {kRename, HQButton(2)}, {kCancel, HQButton(3)}};
constexpr CSpot kTransferSpots[] = {
    {kEmbark, HQButton(0)}, {kLand, HQButton(1)}, {kRename, HQButton(2)}, {kCancel, HQButton(3)}};

bool AskName(CPictureDialog& parent, std::string& strName) {
  const CDimmed dimmed(parent);
  CNameEditDlg dialog(&parent, kHQNameInput, strName);
  if (dialog.DoModal() != kOk) return false;
  strName = dialog.m_strName;
  return true;
}

}  // namespace

CHQEditDlg::CHQEditDlg(CWnd* pParent, std::string strName)
    : CPictureDialog(pParent, "司令部変更", "HQEdit1.bmp", kHQEditSize, kEditSpots), m_strName(std::move(strName)) {}

bool CHQEditDlg::IsSpotEnabled(int nSpot) const { return nSpot == kCancel || m_strName.empty() == (nSpot == kFound); }

void CHQEditDlg::OnSpot(int nSpot) {
  if (nSpot == kRemove)
    m_strName.clear();
  else if (!AskName(*this, m_strName))
    return;
  EndDialog(kOk);
}

CHQTransferDlg::CHQTransferDlg(CWnd* pParent, CBase& base, CForce& force)
    : CPictureDialog(pParent, "司令部移動", "HQEdit2.bmp", kHQTransferSize, kTransferSpots),
      m_base(base),
      m_force(force) {}

bool CHQTransferDlg::IsSpotEnabled(int nSpot) const {
  return nSpot == kCancel || !(nSpot == kEmbark ? m_base.m_strArmyHQ : m_force.m_strHeadquarters).empty();
}

void CHQTransferDlg::OnSpot(int nSpot) {
  const bool bDone = nSpot == kEmbark ? EmbarkHeadquarters(m_base, m_force)
                     : nSpot == kLand ? LandHeadquarters(m_force, m_base)
                                      : AskName(*this, m_force.m_strHeadquarters);
  if (!bDone) return;
  NotifyDataChanged(kBaseChanged, &m_base);
  NotifyDataChanged(kForceChanged, &m_force);
  EndDialog(kOk);
}
