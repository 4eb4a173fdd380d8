// What a campaign needs once it has been read from a file.
#pragma once

class CKavrelDoc;

// Every way of opening a game or a scenario ends here: the campaign can be played now.
void BeginLoadedCampaign(CKavrelDoc& doc);

// Three markers to be placed by the player, when there are none.
void CreateDefaultMarkers(CKavrelDoc& doc);

// Corrects mistakes that files of older editions carry.
void ApplyLoadFixes(CKavrelDoc& doc);
void RepairAlliedReturnRoutes(CKavrelDoc& doc);  // they get the points of the way out, reversed

// Every rule takes it for granted that a ship has a class, and a class a hull; a file may name one that is not there.
void CompleteShips(CKavrelDoc& doc);
