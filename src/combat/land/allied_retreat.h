// Back aboard after a lost land battle.
#pragma once

class CLandList;
class CShipArray;

void EmbarkRetreat(const CShipArray& ships, const CLandList& lands, int nAmmunition);
// On the fast transports alone.
void EmbarkOnApd(const CShipArray& ships, const CLandList& lands, int nAmmunition);
