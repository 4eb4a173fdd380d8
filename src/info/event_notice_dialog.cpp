/*
 * Shows news as a centred text under a numbered picture, in a modal dialog. The text is wrapped
 * once on construction, and each drawing then fits the spacing to the number of lines.
 */
#include "info/event_notice_dialog.h"

#include <algorithm>

#include "info/event_notice_layout.h"
#include "platform/text.h"
#include "ui/picture_window.h"

namespace {

constexpr CSpot kPictureSpots[] = {{kOk, kPictureNoticeOk}};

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
    // The area is 39 high. Two lines would get 19 each but are held to 17, which leaves 5 and
    // moves the text down by 2; three lines get 13 and fill it. The lower bound of 1 avoids a
    // division by zero.
    const int nStep = std::min(kPictureNoticeText.Height() / std::max(nLines, 1), kMostStep);
    CRect place = kPictureNoticeText;
    place.top += (place.Height() - nLines * nStep) / 2;
    canvas.TextLines(place, m_strText, FontGothic14, kWhite, kCenter, nStep);
  }

 private:
  const CPicture m_picture;
  std::string m_strText;
};

}  // namespace

void ShowNews(CWnd* pParent, ENewsPicture picture, const std::string& strText) {
  CPictureNoticeDlg(pParent, picture, strText).DoModal();
}
