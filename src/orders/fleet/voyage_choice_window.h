// The small windows in which the player says how a fleet is to sail, and on which route. They stand beside the map on
// which he works: he can go on looking at it, but its places take no clicks. What he chooses they post to the main
// frame. There is one of them at most.
#pragma once

void OpenVoyageKinds();              // for the force that is to sail
void OpenRuteChoice(bool bManages);  // for it; or without one, where the player sets routes
void CloseVoyageWnd();
void FocusVoyageWnd();  // the keys are for it, wherever he clicks meanwhile
