// Small collections that the rules use everywhere.
#pragma once

#include <string>
#include <string_view>
#include <vector>

class CArchive;

// A bag of ids, drawn at random without replacement.
class CIDSelect {
 public:
  int Fill(int n);  // 0 to n - 1
  void Add(int id) { m_aIds.push_back(id); }
  int Draw();  // -1 when empty
  void RemoveAll() { m_aIds.clear(); }
  int GetSize() const { return static_cast<int>(m_aIds.size()); }

 private:
  std::vector<int> m_aIds;
};

// Amounts with sums and searches; -1 marks a slot that is empty or used up.
class CVolumeArray : public std::vector<int> {
 public:
  using std::vector<int>::vector;
  int GetSize() const { return static_cast<int>(size()); }
  int Fill(int value);
  int Sum() const;
  void Append(const std::vector<int>& other);
  int RandomMaxIndex() const;
  int MinIndex() const;
};

class CStringArrayPlus : public std::vector<std::string> {
 public:
  int GetSize() const { return static_cast<int>(size()); }
  void Add(std::string_view text) { emplace_back(text); }
  void AddWrapped(std::string_view text);  // in lines of at most 60 columns
  int Find(std::string_view text) const;   // -1 when absent
  void Remove(std::string_view text);      // the first equal entry
  void RemoveAt(int i) { erase(begin() + i); }
  void RemoveAll() { clear(); }
  void Serialize(CArchive& ar);
};
