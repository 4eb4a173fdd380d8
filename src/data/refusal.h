// Why an order can't be given, a unit not be used or a list not be accepted: the text that the player reads. Null:
// nothing forbids it. Tell it at once: some texts are put together and live until the next of their kind.
//
//   if (const CRefusal why = CheckTransfer(ship, kLoadCargo)) return Tell(why);
#pragma once

using CRefusal = const char*;
