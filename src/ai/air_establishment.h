// The aircraft that stay where they are when others move on: they are taken out of the counts of their group.
#pragma once

class CAirOrganize;
class CAirRute;
class CBase;

// Of a base beyond the map: the oldest types.
void KeepEstablishment(CAirOrganize& group, const CBase& base);

// On a way of so many km: the Australians, those that can't fly so far or fly farther by themselves, then the oldest.
void KeepEstablishment(CAirOrganize& group, const CAirRute& rute, int nKm);
