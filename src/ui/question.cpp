#include "ui/question.h"

#include <utility>

namespace {
CAnswerer g_answerer;
}

int Ask(const CQuestion& question) { return g_answerer ? g_answerer(question) : question.nDefault; }

int AskYesNo(const std::string& strText, int nDefault) { return Ask({strText, "はい(&Y)", "いいえ(&N)", nDefault}); }

void Tell(const std::string& strText) {
  CQuestion question;
  question.strText = strText;
  Ask(question);
}

CAnswerer SetAnswerer(CAnswerer answerer) { return std::exchange(g_answerer, std::move(answerer)); }
