/*
 * Builds the edit table for sea routes and the commands that check or mend all of them at once.
 * The fields are bound straight to members of CRute, while the list of points works through
 * callbacks that open a small dialog for one coordinate pair. The commands for all routes go over
 * the document's route array and are added to whichever record view is passed in, so another
 * editor can offer them too.
 */
#include "editor/sea_route_editor.h"

#include "editor/route_plotting.h"
#include "editor/targets.h"
#include "platform/files.h"
#include "ui/question.h"

namespace {

enum { kX = kFirstControl, kY };

// Works on its own copy of the point; the caller reads m_at back after kOk, so a cancelled dialog
// changes nothing.
class CPointDlg : public CDialog {
 public:
  CPointDlg(CWnd* pParent, CPoint at) : CDialog(pParent, "座標"), m_at(at) {}

  CPoint m_at;

  bool OnInitDialog() override {
    SetClientSize(m_form.Create(*this, {{EFormItem::kDigits, kX, "X", 6},
                                        {EFormItem::kDigits, kY, "Ｙ", 6, kBeside},
                                        {EFormItem::kButton, kOk, "OK"},
                                        {EFormItem::kButton, kCancel, "ｷｬﾝｾﾙ"}}));
    // Passing false moves m_at into the fields through DoDataExchange, so the form must have made
    // its controls before this.
    UpdateData(false);
    return true;
  }
  void DoDataExchange(CDataExchange& dx) override {
    dx.Number(kX, m_at.x);
    dx.Number(kY, m_at.y);
  }

 private:
  CForm m_form;
};

void ExportPoints(const CRute& rute) {
  const std::string strFolder = GetDesktopFolder();
  const std::string strQuestion = "フォルダ" + strFolder + "へ座標データをテキストファイル\n「" + rute.m_strName +
                                  ".TXT」へ出力しますよろしいですか？";
  if (Ask({.strText = strQuestion, .strSecond = "ｷｬﾝｾﾙ", .strTitle = "テキストファイルへ出力"}) != 1) return;
  CArchive ar = CArchive::Storing();
  rute.ExportText(ar);
  // The name of the route becomes a file name and is therefore checked before the path is used. A
  // refused name and a failed write end in the same message.
  if (!IsSafeFileName(rute.m_strName) || !WriteWholeFile(strFolder + "/" + rute.m_strName + ".TXT", ar.GetBytes()))
    Tell("座標ファイルを作成できませんでした。");
}

}  // namespace

std::string CSeaRouteEditor::GetName(const CRute& rute) const { return rute.GetName(); }

void CSeaRouteEditor::OnDestroy() {
  // The route that 航路表示 put on show goes away together with the editor.
  HideSeaRoute();
  CRecordEditor::OnDestroy();
}

void CSeaRouteEditor::MakeTable() {
  constexpr const char* kKinds[] = {"艦隊用", "潜水隊用"};
  Group("航路");
  Text("名称", &CRute::m_strName, 28);
  Link("始点", &CRute::m_pStart, AnyBases, 18);
  Link("終点", &CRute::m_pEnd, AnyBases, 18);
  Choice("タイプ", &CRute::m_bSubmarine, kKinds, 10);
  Fact("総延長", [](const CRute& rute) { return Format("%dkm", rute.GetLengthKm()); });

  Group("座標");
  Entries(
      "",
      {.getCount = [](CRute& rute) { return rute.GetPointCount(); },
       .getText = [](CRute& rute, int i) { return Format("Ｘ＝%d,Ｙ＝%d", rute.GetPoint(i).x, rute.GetPoint(i).y); },
       .edit =
           [this](CRute& rute, int i) {
             CPointDlg dialog(GetTopWindow(), i < 0 ? CPoint{0, 0} : rute.GetPoint(i));
             if (dialog.DoModal() != kOk) return -1;
             // A negative i asks for a new point. It is appended only after OK; with three points,
             // i becomes 3 first, which is then the index of the added one.
             if (i < 0) i = rute.GetPointCount(), rute.AddPoint({});
             rute.m_aPoints[i] = dialog.m_at;
             return i;
           },
       .remove = [](CRute& rute, int i) { rute.RemovePoint(i); },
       .swap = [](CRute& rute, int i, int j) { std::swap(rute.m_aPoints[i], rute.m_aPoints[j]); }},
      10);
  Button("航路表示", [](CRute& rute) { ShowSeaRoute(rute); });
  Button("航路プロット", [](CRute& rute) { PlotSeaRoute(rute); });
  Button("座標ファイル作成", [](CRute& rute) { ExportPoints(rute); });

  AddSeaRouteCommands(*this);
}

void AddSeaRouteCommands(CRecordEditView& editor) {
  editor.Change("連合航路の終点を目標根拠地の港外座標に同調", [] { SnapSeaRoutes(ActiveDoc()); });
  editor.Command("連合軍用ごみ航路データのクリア", [] {
    if (MayRemoveRecords())
      Tell(Format("始点か終点のない航路%d本を削除しました。", RemoveBrokenSeaRoutes(ActiveDoc())));
  });
  editor.Command("連合軍航路データチェック", [] {
    const std::string strFault = CheckSeaRoutes(ActiveDoc());
    Tell(strFault.empty() ? "航路チェック完了！" : strFault);
  });
}

std::string CheckSeaRoutes(CKavrelDoc& doc) {
  // A missing base or one off the map has no port to compare with, so it never counts as a
  // mismatch.
  const auto isOff = [](const CBase* pBase, CPoint at) {
    return pBase && !pBase->m_bOffMap && pBase->m_ptPortOutside != at;
  };
  for (const CRute* p : doc.GetUsaRuteArray()) {
    // A route without points is passed over, since front() and back() below need at least one.
    if (p->m_aPoints.empty()) continue;
    const std::string strRute =
        "根拠地：" + (p->m_pStart ? p->m_pStart->m_strName : "") + "のルート「" + p->m_strName + "」の";
    if (isOff(p->m_pStart, p->m_aPoints.front())) return strRute + "開始点が港外座標と一致していません";
    if (isOff(p->m_pEnd, p->m_aPoints.back())) return strRute + "終点が港外座標と一致していません";
  }
  return {};
}

void SnapSeaRoutes(CKavrelDoc& doc) {
  // Only last points are moved. A wrong starting point stays as it is, and CheckSeaRoutes still
  // reports it afterwards.
  for (CRute* p : doc.GetUsaRuteArray())
    if (p->m_pEnd && !p->m_pEnd->m_bOffMap && !p->m_aPoints.empty()) p->SetLastPointToPortOutside(*p->m_pEnd);
}

int RemoveBrokenSeaRoutes(CKavrelDoc& doc) {
  int nRemoved = 0;
  // Runs from the end because a removal moves the later routes down: with routes 2 and 3 broken, 3
  // goes first and 2 keeps its index.
  for (int i = doc.GetUsaRuteCount(); i-- > 0;) {
    if (doc.GetUsaRute(i)->m_pStart && doc.GetUsaRute(i)->m_pEnd) continue;
    doc.RemoveUsaRute(i);
    ++nRemoved;
  }
  return nRemoved;
}
