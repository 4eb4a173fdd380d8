// Regular transports: routes over the railway that carry materials every turn, each leg for itself.
#pragma once

#include <string>

#include "data/refusal.h"

class CBase;
class CKavrelDoc;
class CMaterial;
class CStringArrayPlus;
class CTransport;
class CTransportArray;

CTransportArray& GetRegularTransportArray(CKavrelDoc& doc);
CStringArrayPlus& GetRegularTransportNames(CKavrelDoc& doc);  // by the legs' group

// When the material movement phase ends, after the orders of the national stockpile.
void RunRegularTransports(CKavrelDoc& doc);

// Why nothing moves on a leg.
CRefusal CheckRegularTransport(CKavrelDoc& doc, const CTransport& leg);

// A new route is plotted in the working state, here by the shortest way over the railway, and then registered.
void PlotRegularTransportLegs(CKavrelDoc& doc, CBase& source, CBase& destination, const CMaterial& order);
void AddRegularTransport(CKavrelDoc& doc, const std::string& strName);
void RemoveRegularTransport(CKavrelDoc& doc, int nRoute);

// Only at its ends: the other legs stay joined. With its last leg the route goes.
bool CanRemoveTransportLeg(CKavrelDoc& doc, int nRoute, int nLeg);
void RemoveTransportLeg(CKavrelDoc& doc, int nRoute, int nLeg);
