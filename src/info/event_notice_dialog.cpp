#include "info/event_notice_dialog.h"

#include <algorithm>

#include "info/event_notice_layout.h"
#include "info/place_list_dialog.h"
#include "platform/text.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

namespace {

constexpr CSpot kPictureSpots[] = {{kOk, kPictureNoticeOk}};
constexpr CSpot kMapSpots[] = {{kOk, kMapNoticeOk}};

class CPictureNoticeDlg : public CPictureDialog {
 public:
  CPictureNoticeDlg(CWnd* pParent, ENewsPicture picture, std::string strText)
      : CPictureDialog(pParent, "情報", "info1.bmp", kPictureNotice, kPictureSpots),
        m_picture(LoadPicture(Format("infodsp%d.bmp", int{picture}))),
        m_strText(std::move(strText)) {
    WrapText(m_strText, kPictureNoticeText.Width() / FontGothic14.GetColumnWidth());
  }

  void DrawContents(CCanvas& canvas) override {
    canvas.Draw(m_picture, kNoticePicture.TopLeft());
    constexpr int kMostStep = 17;
    const int nLines = static_cast<int>(SplitLines(m_strText).size());
    const int nStep = std::min(kPictureNoticeText.Height() / std::max(nLines, 1), kMostStep);
    CRect place = kPictureNoticeText;
    place.top += (place.Height() - nLines * nStep) / 2;
    canvas.TextLines(place, m_strText, FontGothic14, kWhite, kCenter, nStep);
  }

 private:
  const CPicture m_picture;
  std::string m_strText;
};

class CMapNoticeDlg : public CPictureDialog {
 public:
  CMapNoticeDlg(CWnd* pParent, CPoint at, std::string strText)
      : CPictureDialog(pParent, "情報", "info2.bmp", kMapNotice, kMapSpots), m_at(at) {
    constexpr int kLineColumns = 36;
    WrapText(strText, kLineColumns);
    m_aLines = SplitLines(strText);
  }

  bool OnInitDialog() override {
    constexpr int kLines = 100, kBlinkMs = 300;
    static constexpr CColumn kLine[] = {{2, 275, ""}};
    m_lines.getRow = [this](int i) { return CListRow{{m_aLines[i]}}; };
    m_lines.m_bShowsSelection = false;
    m_lines.Create(*this, kLines, kMapNoticeText, kLine, 1);
    m_lines.Refill(static_cast<int>(m_aLines.size()));
    SetTimer(1, kBlinkMs);
    return true;
  }
  void OnTimer(int) override {
    m_bMarked = !m_bMarked;
    Invalidate();
  }
  void DrawContents(CCanvas& canvas) override {
    if (m_bMarked) MarkPlace(canvas, kNoticeMap, m_at);
  }

 private:
  const CPoint m_at;
  std::vector<std::string> m_aLines;
  CNotifyListBox m_lines;
  bool m_bMarked = true;
};

}  // namespace

void ShowNews(CWnd* pParent, ENewsPicture picture, const std::string& strText) {
  CPictureNoticeDlg(pParent, picture, strText).DoModal();
}

void ShowNewsOfPlace(CWnd* pParent, CPoint at, const std::string& strText) {
  CMapNoticeDlg(pParent, at, strText).DoModal();
}
