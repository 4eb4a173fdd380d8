#include "app/options_dialog.h"

#include "app/settings.h"
#include "platform/sound.h"

namespace {
struct COption {
  int nFirstId;  // "ＯＮ"; the next id is "ＯＦＦ"
  int* pSetting;
  const char* pszLabel;
};
constexpr int kMusic = 1261;
const COption kOptions[] = {
    {1231, &GBLSEABATTLEAUTOMESSAGE, "海戦メッセージの自動更新"},
    {1233, &GBLSSBATTLEAUTOMESSAGE, "潜水艦戦メッセージの自動更新"},
    {1235, &GBLLANDBATTLEAUTOMESSAGE, "陸戦メッセージの自動更新"},
    {1237, &GBLSHIPCANNONAUTOMESSAGE, "艦砲射撃メッセージの自動更新"},
    {1239, &GBLBASEBOMBINGAUTOMESSAGE, "根拠地爆撃メッセージの自動更新"},
    {1241, &GBLFORCEBOMBINGAUTOMESSAGE, "艦隊爆撃メッセージの自動更新"},
    {1243, &GBLLANDBATTLEANIMATION, "陸戦ｱﾆﾒｰｼｮﾝの表示"},
    {1245, &GBLSHIPCANNONANIMATION, "艦砲射撃ｱﾆﾒｰｼｮﾝの表示"},
    {1247, &GBLSHIPDAMAGEANIMATION, "個艦損害判定ｱﾆﾒｰｼｮﾝの表示"},
    {1249, &GBLBASEBOMBINGANIMATION, "根拠地爆撃ｱﾆﾒｰｼｮﾝの表示"},
    {1251, &GBLSEABATTLEANIMATION, "海戦ｱﾆﾒｰｼｮﾝの表示"},
    {1253, &GBLDOGFIGHTANIMATION, "空戦ｱﾆﾒｰｼｮﾝの表示"},
    {1255, &GBLDOGFIGHTFULLRESULT, "空戦結果一括表示"},
    {1257, &GBLAUTOSAVE, "作戦フェイズでの自動セーブ"},
    {1259, &WAVE, "効果音"},
    {kMusic, &MIDI, "ＢＧＭ"},
    {1263, &GBLSSBATTLEANIMATION, "潜水艦戦ｱﾆﾒｰｼｮﾝの表示"},
    {1267, &GBLFORCEMOVEHIGHSPEED, "艦隊・航空機移動表示高速モード"},
};

// Two columns of rows, in dialog units.
CRect PlaceOf(int nRow, int nLeft, int nWidth) {
  constexpr int kRows = 9;
  return CRect::At(6 + nRow / kRows * 210 + nLeft, 6 + nRow % kRows * 13, nWidth, 12);
}
}  // namespace

bool COptionsDlg::OnInitDialog() {
  std::vector<CFormItem> aItems;
  int nRow = 0;
  for (const COption& option : kOptions) {
    aItems.push_back({.kind = EFormItem::kLabel, .pszText = option.pszLabel, .units = PlaceOf(nRow, 0, 124)});
    aItems.push_back(
        {.kind = EFormItem::kFirstRadio, .nId = option.nFirstId, .pszText = "ＯＮ", .units = PlaceOf(nRow, 126, 34)});
    aItems.push_back(
        {.kind = EFormItem::kRadio, .nId = option.nFirstId + 1, .pszText = "ＯＦＦ", .units = PlaceOf(nRow, 162, 40)});
    ++nRow;
  }
  aItems.push_back({.kind = EFormItem::kButton, .nId = kOk, .pszText = "閉じる", .units = {180, 128, 236, 144}});
  SetClientSize(m_form.Create(*this, aItems));

  const bool bSilent = !IsSoundAvailable();
  for (const COption& option : kOptions) {
    const bool bOn = *option.pSetting && !(bSilent && option.nFirstId == kMusic);
    SetRadioIndex(*this, option.nFirstId, bOn ? 0 : 1);
  }
  if (bSilent)
    for (const int nId : {kMusic, kMusic + 1}) m_form.Enable(nId, false);
  return true;
}

void COptionsDlg::Store() {
  for (const COption& option : kOptions) *option.pSetting = GetRadioIndex(*this, option.nFirstId) == 0;
}

// Music is heard, or not, at once.
bool COptionsDlg::OnCommand(int nCommand) {
  if (nCommand != kMusic && nCommand != kMusic + 1) return false;
  Store();
  MIDI ? PlayMidi() : StopMidi();
  return true;
}

void COptionsDlg::OnOK() {
  Store();
  EndDialog(kOk);
}

void COptionsDlg::OnCancel() {
  Store();
  EndDialog(kCancel);
}
