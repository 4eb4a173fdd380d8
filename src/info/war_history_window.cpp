// "戦闘履歴": the war's chronicle, page by page.
#include "data/world/history.h"
#include "doc/kavrel_doc.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/history_settings_dialog.h"
#include "info/war_history_pages.h"
#include "platform/canvas.h"
#include "platform/check_flags.h"
#include "platform/files.h"
#include "platform/text.h"
#include "ui/info_frame.h"
#include "ui/question.h"

namespace {

// The pages take consecutive ids, so a command minus kFirstPage is the number of the page, counted
// from 0. With 20 pages kLastPage is kFirstPage + 19, and the other commands follow it.
enum {
  kFirstPage = kFirstCommand,
  kLastPage = kFirstPage + kMaxHistoryPages - 1,
  kShowAll,
  kShowSunkShips,
  kShowCaptures,
  kShowWithoutProduction,
  kExport,
  kClear,
  kSettings,
};

// By what they leave of the history.
constexpr int kFilters[] = {kShowAll, kShowWithoutProduction, kShowSunkShips, kShowCaptures};

CMenu MakeMenu() {
  CMenuItem pages{0, "ﾍﾟｰｼﾞ切り替え(&P)"};
  for (int i = 0; i < kMaxHistoryPages; ++i) {
    // Keys 1 to 9 serve the first nine pages, then letters: i = 9 gives A, and i = 19 gives K. All
    // items are made at once; OnUpdateCommand disables those beyond the last page.
    const char cKey = static_cast<char>(i < 9 ? '1' + i : 'A' + i - 9);
    pages.aItems.push_back({kFirstPage + i, "ﾍﾟｰｼﾞ" + FullWidth(i + 1) + "(&" + cKey + ")"});
  }
  return {{pages,
           {0,
            "表示(&D)",
            {{kShowAll, "通常"},
             {kShowWithoutProduction, "通常（生産除外)"},
             {kShowSunkShips, "沈没艦のみ"},
             {kShowCaptures, "占領のみ"}}},
           {0,
            "オプション",
            {{kExport, "テキストファイルへ出力"}, {kClear, "履歴のクリア"}, {kSettings, "戦闘履歴設定"}}}}};
}

CHistoryArray& GetHistory() { return ActiveDoc().GetHistoryArray(); }

void ExportText() {
  const std::string strFolder = GetDesktopFolder();
  if (Ask({.strText =
               Format("フォルダ%sへ戦闘履歴テキストファイル\n「戦闘履歴.TXT」を出力しますよろしいですか？", strFolder),
           .strFirst = "はい(&Y)",
           .strSecond = "いいえ(&N)",
           .strTitle = "テキストファイルへ出力"}) != 1)
    return;
  // The whole text is gathered in memory first, so there is one write to the file and one place to
  // report a failure.
  CArchive ar = CArchive::Storing();
  GetHistory().ExportText(ar);
  if (!WriteWholeFile(strFolder + "/戦闘履歴.TXT", ar.GetBytes()))
    Tell("ファイルの作成ができませんでした", "書き込みエラー");
}

// Shows one page of the history from a copy of its lines. ShowPage makes the copy and sets the
// scroll size; OnDraw reads nothing but the copy. A new filter changes which lines there are, so
// the pages are cut anew and the last one is shown.
class CWarHistoryView : public CScrollView {
 public:
  // ScrollToEnd has to come last, as ShowPage, which ShowLastPage calls, goes back to the top.
  void OnInitialUpdate() override {
    GetFrame()->SetMenu(MakeMenu());
    ShowLastPage();
    ScrollToEnd();  // what has just happened
  }

  bool OnCommand(int nCommand) override {
    if (nCommand >= kFirstPage && nCommand <= kLastPage) {
      ShowPage(nCommand - kFirstPage);
    } else if (const auto it = std::find(std::begin(kFilters), std::end(kFilters), nCommand);
               it != std::end(kFilters)) {
      // The position in kFilters is the stored value: kShowSunkShips stands at 2, so m_nFilter
      // becomes 2. OnUpdateCommand goes the other way, from the value to the command.
      GetHistory().m_nFilter = static_cast<int>(it - std::begin(kFilters));
      ShowLastPage();
    } else if (nCommand == kExport) {
      ExportText();
    } else if (nCommand == kSettings) {
      // Has a name so that it lasts until the dialog has closed.
      const CModalDialogOpen open;
      CHistorySettingsDlg(this, ActiveDoc().GetSinarioHeader()).DoModal();
    } else {
      return false;
    }
    return true;
  }
  bool OnUpdateCommand(CCommandState& state) override {
    const int nPage = state.nCommand - kFirstPage;
    if (state.nCommand >= kFirstPage && state.nCommand <= kLastPage) {
      state.bEnabled = nPage < m_nPages;
      state.bChecked = nPage == m_nPage;
    }
    // Uses |= in order not to wipe out the mark that a page has just been given.
    state.bChecked |= state.nCommand == kFilters[GetHistory().m_nFilter];
    if (state.nCommand == kClear) state.bEnabled = false;
    return true;
  }

  // The arrows and page keys move the text, not the view.
  bool OnKeyDown(const CKeyPress& key) override {
    const CPoint at = GetScrollPosition();
    // The page keys move a quarter of the visible height: 100 in a window 400 high.
    const int nQuarter = GetClientRect().Height() / 4;
    switch (key.nKey) {
      case kKeyEscape:
        GetTopWindow()->PostClose();
        return true;
      case kKeyHome:
        // The comma runs the scrolling first and then returns true, which says that the key has
        // been used.
        return ScrollToPosition({}), true;
      case kKeyEnd:
        return ScrollToEnd(), true;
      case kKeyUp:
        return ScrollToPosition({at.x, at.y + kHistoryLineHeight}), true;
      case kKeyDown:
        return ScrollToPosition({at.x, at.y - kHistoryLineHeight}), true;
      case kKeyPageUp:
        return ScrollToPosition({at.x, at.y + nQuarter}), true;
      case kKeyPageDown:
        return ScrollToPosition({at.x, at.y - nQuarter}), true;
    }
    return false;
  }
  bool OnContextMenu(CPoint) override {
    // The right click closes the window only if the setting asks for it, but counts as handled
    // either way.
    if (CheckFlags[CF_RIGHT_CLICK]) GetTopWindow()->PostClose();
    return true;
  }

  void OnDraw(CCanvas& canvas) override {
    const CRect clip = canvas.GetClip();
    canvas.Fill(clip, kBlack);
    if (m_aLines.empty()) return canvas.TextAt({8, 8}, "記録はまだありません。", FontGothic16);
    constexpr int kHeight = kHistoryLineHeight;
    // Only the lines that the clip touches are drawn. With a clip from 40 to 100 these are 40 / 16
    // = 2 to 100 / 16 = 6, or up to the last line if that comes sooner.
    const int nLast = std::min(static_cast<int>(m_aLines.size()) - 1, clip.bottom / kHeight);
    for (int i = clip.top / kHeight; i <= nLast; ++i) canvas.TextAt({0, i * kHeight}, m_aLines[i], FontGothic16);
  }

 private:
  void ScrollToEnd() { ScrollToPosition({GetScrollPosition().x, GetScroll(EBar::kVertical).GetLast()}); }
  // PaginateHistory gives at least one page, so the number is never below 0.
  void ShowLastPage() { ShowPage(static_cast<int>(PaginateHistory(GetHistory()).size()) - 1); }

  // Keeps the page's text: entries may go while it is read.
  void ShowPage(int nPage) {
    const CHistoryArray& history = GetHistory();
    const std::vector<CHistoryPage> aPages = PaginateHistory(history);
    // Updated before the test, so the menu knows the present count even when the wanted page no
    // longer exists. In that case the old text stays.
    m_nPages = static_cast<int>(aPages.size());
    if (nPage >= m_nPages) return;
    m_nPage = nPage;
    const CHistoryPage& page = aPages[nPage];
    m_aLines.clear();
    for (int i = page.nFirst; i < page.nFirst + page.nCount; ++i)
      for (std::string& strLine : history.GetLines(i)) m_aLines.push_back(std::move(strLine));
    constexpr int kColumnWidth = 8;
    // Counts 8 for each character of the longest line: 80 characters make the page 640 wide.
    SetScrollSize({MaxStringLength(m_aLines) * kColumnWidth, static_cast<int>(m_aLines.size()) * kHistoryLineHeight});
    ScrollToPosition({});
  }

  int m_nPages = 0;
  int m_nPage = 0;
  std::vector<std::string> m_aLines;
};

void ShowHistory(CMainFrame& frame) {
  static CRect rcPlace;  // for this run only
  static CInfoWindow<CWarHistoryView> window("戦闘履歴", rcPlace);
  window.Open(frame);
}

constexpr CFrameCommand kCommands[] = {{kCmdHistory, ShowHistory}};

}  // namespace

// With constinit the table is ready before any code runs, so its users need not care in which
// order files are initialised.
constinit const std::span<const CFrameCommand> HistoryCommands = kCommands;
