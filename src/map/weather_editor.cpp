/*
 * Lays a state list and two ground buttons over each area that has a rectangle, and writes what
 * the player picks straight into the document's weather. The constructor fills the controls from
 * the weather once; after that the data flows only from the controls to the weather, through
 * OnNotice. Control ids and the list of areas share one index, which is how a notice finds its
 * area.
 */
#include "map/weather_editor.h"

#include "doc/kavrel_doc.h"
#include "platform/controls/button.h"
#include "platform/controls/combo_box.h"

struct CWeatherEditor::CArea {
  CComboBox m_state;
  CButton m_mud;
  CButton m_frost;
};

CWeatherEditor::CWeatherEditor(CWnd& map, CKavrelDoc& doc) : m_doc(doc) {
  constexpr int kBorder = 10, kListHeight = 150, kButtonsFrom = 50, kButtonsTo = 76;
  // One list of names, shared by the state lists of the areas.
  const auto pNames =
      std::make_shared<const std::vector<std::string>>(std::begin(WeatherNames), std::end(WeatherNames));
  const CWeather& weather = doc.GetWeather();
  for (int i = 0; i < CWeather::kAreaCount; ++i) {
    CArea& area = *m_aAreas.emplace_back(std::make_unique<CArea>());
    const CRect rect = CWeather::GetAreaRect(i);
    // The entry was added before this test, so that an area without a rectangle still takes its
    // place and m_aAreas[i] remains area i.
    if (rect.IsEmpty()) continue;
    const int nLeft = rect.left + kBorder, nRight = rect.right - kBorder, nMiddle = (nLeft + nRight) / 2;
    area.m_state.Create(map, kStates + i, {nLeft, rect.top + kBorder, nRight, rect.bottom + kListHeight});
    area.m_state.SetTexts(pNames);
    area.m_state.SetCurSel(weather.m_aStates[i]);
    const int nTop = rect.top + kButtonsFrom, nBottom = rect.top + kButtonsTo;
    area.m_mud.Create(map, kMud + i, {nLeft, nTop, nMiddle, nBottom}, "泥濘", CButton::kCheckPush);
    area.m_mud.SetCheck(weather.GetMud(i));
    area.m_frost.Create(map, kFrost + i, {nMiddle, nTop, nRight, nBottom}, "凍結", CButton::kCheckPush);
    area.m_frost.SetCheck(weather.GetFrost(i));
  }
}

CWeatherEditor::~CWeatherEditor() = default;

void CWeatherEditor::OnNotice(int nId, ENotice notice) {
  if (nId < kStates || nId >= kFrost + CWeather::kAreaCount) return;
  // The ids form three runs of kAreaCount each, so the remainder is the area whichever control it
  // was: kMud + 2 gives 2.
  const int i = (nId - kStates) % CWeather::kAreaCount;
  CArea& area = *m_aAreas[i];
  CWeather& weather = m_doc.GetWeather();
  if (nId < kMud) {
    if (notice == ENotice::kSelected) weather.m_aStates[i] = area.m_state.GetCurSel();
  } else if (notice == ENotice::kClicked) {
    // The ground is never both.
    CButton& other = nId < kFrost ? area.m_frost : area.m_mud;
    // Only a button that has just been pressed in releases the other; releasing one leaves the
    // other alone. Both are stored below, since either may have changed.
    if ((nId < kFrost ? area.m_mud : area.m_frost).IsChecked()) other.SetCheck(false);
    weather.SetMud(i, area.m_mud.IsChecked());
    weather.SetFrost(i, area.m_frost.IsChecked());
  }
}
