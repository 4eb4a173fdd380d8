/*
 * Draws ids from a bag without replacement, and searches, extends and stores vectors of numbers
 * and strings. The searches for a largest or smallest amount share FirstBest, which takes a filter
 * and a comparison. RandomMaxIndex hands its result on to RandomEqual, so that chance decides
 * among equal maxima. An index of -1 means that nothing took part, and it passes through that
 * chain unchanged.
 */
#include "platform/containers.h"

#include <algorithm>
#include <numeric>

#include "platform/archive.h"
#include "platform/random.h"
#include "platform/text.h"

int CIDSelect::Fill(int n) {
  m_aIds.resize(std::max(n, 0));
  std::iota(m_aIds.begin(), m_aIds.end(), 0);
  return n;
}

int CIDSelect::Draw() {
  if (m_aIds.empty()) return -1;
  const auto it = m_aIds.begin() + DrawIndex(GetSize());
  // Copied first, because erase makes the iterator invalid.
  const int id = *it;
  m_aIds.erase(it);
  return id;
}

namespace {

// The index of the first element that no other one beats, among those that take part; -1 when none does.
template <class TakesPart, class Beats>
int FirstBest(const std::vector<int>& values, TakesPart takesPart, Beats beats) {
  // With a strict comparison a later equal value does not replace an earlier one, so the first
  // stays.
  int nBest = -1;
  for (int i = 0; i < static_cast<int>(values.size()); ++i)
    if (takesPart(values[i]) && (nBest < 0 || beats(values[i], values[nBest]))) nBest = i;
  return nBest;
}

// One of the elements that equal the given one, by chance.
int RandomEqual(const std::vector<int>& values, int nBest) {
  if (nBest < 0) return -1;
  const auto nEqual = static_cast<int>(std::count(values.begin(), values.end(), values[nBest]));
  // nBest is the first of the equal elements, so the walk can start there. For {3, 7, 2, 7} with
  // nBest 1 and one to skip, it passes indexes 1 and 2 and stops at 3; the count falls only at
  // equal elements.
  int nSkipped = DrawIndex(nEqual);
  int i = nBest;
  while (values[i] != values[nBest] || nSkipped-- > 0) ++i;
  return i;
}

bool IsFilled(int n) { return n >= 0; }
constexpr std::greater<int> kLarger;
constexpr std::less<int> kSmaller;

}  // namespace

int CVolumeArray::Fill(int value) {
  std::fill(begin(), end(), value);
  return GetSize();
}

int CVolumeArray::Sum() const { return std::accumulate(begin(), end(), 0); }

void CVolumeArray::Append(const std::vector<int>& other) {
  const std::vector<int> added = other;  // it may be this array
  insert(end(), added.begin(), added.end());
}

int CVolumeArray::RandomMaxIndex() const { return RandomEqual(*this, FirstBest(*this, IsFilled, kLarger)); }

// Values from 10000000 up take no part, negative ones do: {4, -1, 2} gives 1.
int CVolumeArray::MinIndex() const {
  return FirstBest(
      *this, [](int n) { return n < 10000000; }, kSmaller);
}

void CStringArrayPlus::AddWrapped(std::string_view text) {
  if (text.empty()) return;
  std::string wrapped(text);
  WrapText(wrapped, 60);
  for (const std::string& line : SplitLines(wrapped)) Add(line);
}

int CStringArrayPlus::Find(std::string_view text) const {
  const auto it = std::find(begin(), end(), text);
  return it != end() ? static_cast<int>(it - begin()) : -1;
}

void CStringArrayPlus::Remove(std::string_view text) {
  if (const int i = Find(text); i >= 0) RemoveAt(i);
}

void CStringArrayPlus::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
  // Sized before the loop, which then passes exactly that many strings to the archive.
  resize(ar.Count(GetSize(), 1));
  for (std::string& text : *this) ar(text);
}
