// What the phases have in common in which something is developed: a few lines that each work at one thing at a time,
// and one of them that gets more than the others. Opening such a phase begins what comes next.
//
//   CEngineDevelopment development(doc);
//   if (development.CanPrefer(1)) development.Prefer(1);
//   development.Finish();  // the points of this turn, and what comes of them
#pragma once

#include <array>
#include <functional>
#include <optional>
#include <string>

class CKavrelDoc;
class CSinarioHeader;

struct CDevelopmentItem {
  std::string strName;
  const char* pszState = "";
  int nPoints = 0;
  int nRequired = 0;
};

class CDevelopment {
 public:
  static constexpr int kNone = -1;
  std::function<void()> onChange;  // before the player is told of it

  virtual ~CDevelopment() = default;

  virtual int GetCount(int nLine) const = 0;
  virtual int GetCurrent(int nLine) const = 0;  // its place in the line, or kNone
  virtual CDevelopmentItem GetItem(int nLine, int i) const = 0;
  bool IsAtWork(int nLine) const { return GetCurrent(nLine) != kNone; }

  int GetPreferred() const { return m_nPreferred; }
  bool CanPrefer(int nLine) const { return nLine != m_nPreferred && MayBePreferred(nLine); }
  void Prefer(int nLine);

  // The turn in which the current thing will be finished if the preference stays; nothing for what never will be.
  std::optional<int> GetCompletionTurn(int nLine) const;

  void Finish();

 protected:
  struct CKind {
    int nPhase;
    int CSinarioHeader::*pPreferred;
    int nNobody = kNone;  // stored when no line is preferred
  };
  CDevelopment(CKavrelDoc& doc, const CKind& kind) : m_doc(doc), m_kind(kind) {}

  // Once the lines are known. Whoever must have one takes the first that is at work.
  void TakePreferred(bool bMustHave);
  void SetPreferred(int nLine);
  virtual bool MayBePreferred(int nLine) const { return IsAtWork(nLine); }

  virtual void Advance(int nLine) = 0;                                    // what is at work there
  int GetGain(int nLine) const { return nLine == m_nPreferred ? 3 : 2; }  // points of a phase
  virtual int GetGainNow(int nLine) const { return GetGain(nLine); }      // of this one
  virtual int CountPhases(int nLine, const CDevelopmentItem& item) const {
    return CountPhasesTo(nLine, item.nPoints, item.nRequired);
  }
  int CountPhasesTo(int nLine, int nPoints, int nGoal) const;  // 0 when it is there already, and had its turn

  void Report(const std::string& strText) const;

  CKavrelDoc& m_doc;

 private:
  bool HadItsTurn(int nLine) const;

  const CKind m_kind;
  int m_nAdvanced = 0;  // lines, in this phase
  int m_nPreferred = kNone;
};

// With the records of one kind; GetDevelopmentItem() tells what they are called and how far they are.
template <class Array, int kCount>
class CDevelopmentLines : public CDevelopment {
 public:
  using Record = typename Array::Record;
  static constexpr int kLines = kCount;

  int GetCount(int nLine) const override { return m_aLines[nLine].aQueue.GetSize(); }
  int GetCurrent(int nLine) const override {
    return nLine >= 0 && nLine < kCount ? m_aLines[nLine].aQueue.IndexOf(m_aLines[nLine].pCurrent) : kNone;
  }
  CDevelopmentItem GetItem(int nLine, int i) const override { return GetDevelopmentItem(*GetRecord(nLine, i)); }

  Record* GetRecord(int nLine, int i) const { return m_aLines[nLine].aQueue.GetAt(i); }
  Record* GetCurrentRecord(int nLine) const { return m_aLines[nLine].pCurrent; }

 protected:
  using CDevelopment::CDevelopment;

  struct CLine {
    Array aQueue;
    Record* pCurrent = nullptr;
  };
  std::array<CLine, kCount> m_aLines;
};
