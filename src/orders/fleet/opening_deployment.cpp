#include "orders/fleet/opening_deployment.h"

#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"

void BeginInPort(CKavrelDoc& doc, const char* pszForce, const char* pszPort) {
  CForce* pForce = doc.GetForceArray().FindByName(pszForce);
  CBase* pPort = doc.GetBaseArray().FindByName(pszPort);
  if (!pForce || !pPort) return;
  pForce->m_pLink = pPort;
  pForce->m_ptPos = kUnsetPoint;
}
