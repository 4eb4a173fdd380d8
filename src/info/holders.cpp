#include "info/holders.h"

#include "data/forces/air.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/position_list.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/check_flags.h"

void ListAirHolders(CKavrelDoc& doc, CAir& type, CPositionList& holders) {
  for (CBase* p : doc.GetBaseArray()) p->AddAircraftHolding(&type, holders);
  for (CShip* p : doc.GetShipArray()) p->AddAircraftPosition(type, holders);
  if (type.m_nStock != 0) holders.AddStockpile(type.m_nStock, 0);
}

void ListLandHolders(CKavrelDoc& doc, CLand& type, CPositionList& holders) {
  for (CBase* p : doc.GetBaseArray()) p->AddLandHolding(&type, holders);
  for (CShip* p : doc.GetShipArray()) p->AddLandUnitPosition(type, holders);
  if (type.m_nStock != 0) holders.AddStockpile(type.m_nStock, 0);
}

void ListMaterialHolders(CKavrelDoc& doc, int nMaterial, CPositionList& holders) {
  const bool bAll = CheckFlags[CF_DATA_FREE];
  const int nStock = doc.GetSinarioHeader().m_Stockpile.GetAmount(nMaterial);
  if (nStock != 0) holders.AddStockpile(nStock, 0);
  for (CBase* p : doc.GetBaseArray()) {
    const int nReady = p->m_StockNotMoved.GetAmount(nMaterial), nUsed = p->m_StockMoved.GetAmount(nMaterial);
    if ((bAll || p->IsOwn()) && nReady + nUsed != 0) holders.Add(p, nReady, nUsed);
  }
  for (CShip* p : doc.GetShipArray()) {
    const int i = p->m_pCargoList && (bAll || p->IsJapanese()) ? p->m_pCargoList->FindLoaded(nMaterial) : -1;
    if (i >= 0) holders.Add(p, p->m_pCargoList->GetAt(i).m_nQuantity, 0);
  }
}
