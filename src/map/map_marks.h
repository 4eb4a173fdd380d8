// The symbols of one of the maps, in the sizes that the player has chosen.
#pragma once

#include "map/map_marks_layout.h"
#include "platform/picture.h"

class CCanvas;

// The player's settings of a map. Both maps have the same ones.
struct CMapSettings {
  int& nBaseSize;
  int& nForceSize;
  int& nSubMark;  // -1: none; else as kSubMarks
  int& nNames;
};
CMapSettings GetMapSettings(EMap map);

class CMarks {
 public:
  void Load(const CMarkSheet& sheet);
  void Clear() { m_picture = {}; }
  const CMarkSheet& GetSheet() const { return m_sheet; }
  int GetSize() const { return m_sheet.size; }
  // nDown: further down in the row than its first cell.
  void Draw(CCanvas& canvas, int nRow, CPoint to, int nDown = 0) const;
  void DrawAround(CCanvas& canvas, int nRow, CPoint center) const;

 private:
  CMarkSheet m_sheet{};
  CPicture m_picture;
};

class CMapMarks {
 public:
  explicit CMapMarks(EMap map);

  void LoadMarkerPictures();  // after a size was changed
  void LoadSubMarkerPicture();

  const EMap m_map;
  CMarks m_bases;
  CMarks m_subMarks;
  CMarks m_forces;
  CMarks m_movingForce;
  CMarks m_weather;
  CMarks m_airUnits;
  CPicture m_playerMarks;
  CPicture m_arrows;
};
