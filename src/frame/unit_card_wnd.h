// Tells the name and the state of the unit that the player has clicked on a map, and lets him choose among several.
#pragma once

#include <string>
#include <vector>

#include "data/world/base_point.h"
#include "frame/unit_choice_wnd.h"

class CKavrelDoc;

// As much as the player may know, a line each.
std::vector<std::string> DescribeUnit(CKavrelDoc& doc, const CBasePoint& unit);

class CUnitCardWnd : public CWnd {
 public:
  void Create(CWnd& frame, const CBasePointArray& units, CBasePoint* pFirst);
  void SetUnitList(const CBasePointArray& units, CBasePoint* pFirst);

  void OnMove() override;
  void OnPaint(CCanvas& canvas) override;
  void OnDestroy() override;
  void OnLButtonDown(const CMousePoint& point) override;  // confirms the unit for a measuring tool
  bool OnContextMenu(CPoint screen) override;
  intptr_t OnStep(CStep& step) override;

 private:
  void ShowUnit(CBasePoint* pUnit);

  std::vector<CRef<CBasePoint>> m_aUnits;
  CRef<CBasePoint> m_pUnit;
  CRef<CUnitChoiceWnd> m_pChoice;
  CPoint m_ptCursor;  // before the player went to the card
};

// In the main frame. The unit that was asked for comes first, else the nearest.
void ShowUnitCard(const CBasePointArray& units);
