// Regular transports: routes over the railway that carry materials every turn, each leg for itself.
#pragma once

#include <string>

class CBase;
class CKavrelDoc;
class CMaterial;
class CStringArrayPlus;
class CTransportArray;

CTransportArray& GetRegularTransportArray(CKavrelDoc& doc);
CStringArrayPlus& GetRegularTransportNames(CKavrelDoc& doc);  // by the legs' group

// When the material movement phase ends, after the orders of the national stockpile.
void RunRegularTransports(CKavrelDoc& doc);

// A new route is plotted in the working state, from its start base by the shortest road, and then registered.
void PlotRegularTransportLegs(CKavrelDoc& doc, CBase& destination, const CMaterial& order);
void AddRegularTransport(CKavrelDoc& doc, const std::string& strName);
