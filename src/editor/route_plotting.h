// Routes that whoever makes scenarios sees and plots on the maps.
#pragma once

class CArmyRute;
class CRute;

// Bases that are clicked join the route's end, until the guide window is closed.
void PlotArmyRoute(CArmyRute& rute);
// The route keeps its points until the new ones are complete.
void PlotSeaRoute(CRute& rute);
void ShowSeaRoute(const CRute& rute);
void HideSeaRoute();
