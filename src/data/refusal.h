// Why an order can't be given, a unit not be used or a list not be accepted: the text that the player reads. Null:
// nothing forbids it.
//
//   if (const CRefusal why = CheckTransfer(ship, kLoadCargo)) return Tell(why);
#pragma once

using CRefusal = const char*;
