// Questions that a rule asks the player. Rules run without windows: what answers is replaceable.
#pragma once

#include <functional>
#include <string>

struct CQuestion {
  std::string strText;
  std::string strFirst = "OK";
  std::string strSecond;  // empty: one button only
  int nDefault = 1;       // 1 or 2
  std::string strTitle;
  int nCloseAfterMs = 0;   // above 0: answers itself with 1
  bool bScrolls = false;   // a long report: ten lines are in view
  int nWrapColumns = 0;    // above 0: breaks the text to this width
  std::string strPicture;  // above the text
};

// Returns 1 for the first button, 2 for the second, Escape or the close box.
int Ask(const CQuestion& question);
int AskYesNo(const std::string& strText, int nDefault = 1);               // "はい(&Y)", "いいえ(&N)"
void Tell(const std::string& strText, const std::string& strTitle = {});  // one button

// The program sets the message box here, a test its script. Without one every question answers its default.
using CAnswerer = std::function<int(const CQuestion&)>;
CAnswerer SetAnswerer(CAnswerer answerer);  // returns the one before
