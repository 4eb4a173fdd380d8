/*
 * Ask, AskYesNo and Tell all end at g_answerer, so replacing that one function changes who answers
 * them.
 */
#include "ui/question.h"

#include <utility>

namespace {
CAnswerer g_answerer;
}

// Calling an empty std::function would throw, hence the test.
int Ask(const CQuestion& question) { return g_answerer ? g_answerer(question) : question.nDefault; }

int AskYesNo(const std::string& strText, int nDefault) { return Ask({strText, "はい(&Y)", "いいえ(&N)", nDefault}); }

void Tell(const std::string& strText, const std::string& strTitle) {
  CQuestion question;
  question.strText = strText;
  question.strTitle = strTitle;
  Ask(question);
}

CAnswerer SetAnswerer(CAnswerer answerer) { return std::exchange(g_answerer, std::move(answerer)); }
