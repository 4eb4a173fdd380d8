// Each function stands here only until its dialog does.
#include "orders/loading/loading_dialogs.h"

using CAmounts = std::optional<CCarryList>;
using CAircraft = std::optional<CAirList>;

// An empty answer means the same as a cancelled dialog, so a caller that carries out only what was
// answered moves nothing.
CAmounts AskCargoToLoad(CWnd*, CBase&, CShip&, const CPortStock&) { return {}; }
CAmounts AskCargoToUnload(CWnd*, CBase&, CShip&, const CPortStock&) { return {}; }
CAircraft AskAircraftToLoad(CWnd*, CBase&, CShip&, const CPortStock&) { return {}; }
CAircraft AskAircraftToUnload(CWnd*, CBase&, CShip&, const CPortStock&) { return {}; }
