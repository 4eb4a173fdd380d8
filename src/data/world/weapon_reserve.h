// A nation's reserve of land weapons, counted by role and by weapon series rather than by type.
#pragma once

#include <array>
#include <string>
#include <vector>

class CArchive;
class CArmy;
class CFixLand;
class CLand;
class CLandList;
struct CTraceList;

// The roles are those of the land weapons; the series are the document's land blocks. A copy is an assignment.
class CWeaponReserve {
 public:
  static constexpr int kCategoryCount = 8;

  void Reset();
  void SetSeriesLength(int n);
  void FillAll();

  int GetCategoryCount(int k) const { return IsCategory(k) ? m_aCategories[k] : 0; }
  void SetCategoryCount(int k, int n);
  void AddCategoryCount(int k, int n) { SetCategoryCount(k, GetCategoryCount(k) + n); }
  int GetSeriesLength() const { return static_cast<int>(m_aSeries.size()); }
  int GetSeriesCount(int i) const { return i >= 0 && i < GetSeriesLength() ? m_aSeries[i] : -1; }
  void SetSeriesCount(int i, int n) { m_aSeries[i] = n; }
  void AddSeriesCount(int i, int n) { m_aSeries[i] += n; }

  static CLand* GetCategoryWeapon(int k);  // the weapon that stands for the category
  static std::string GetCategoryName(int k);
  std::string GetSeriesName(int i) const;

  // A place in the stock; index -1 is none.
  struct CPlace {
    bool bCategory = false;
    int nIndex = -1;
  };
  static CPlace Classify(const CLand& land);
  int GetAt(CPlace place) const;
  void AddAt(CPlace place, int n);  // nothing without a place

  // ---- weapons for a force, as the first stage of its table asks

  void Equip(const CFixLand& table, CLandList& list, bool bTake, bool bEvenWithoutTraction);  // with what there is
  // The list as it would be, without taking anything. False at the first shortfall: then it ends there.
  bool EquipFully(const CFixLand& table, CLandList& list) const;
  void AddEstablishment(const CFixLand& table);
  void RemoveEstablishment(const CFixLand& table);

  // ---- returned and lost weapons

  void AddLandForce(const CArmy& army);
  void AddLandListByEstablishment(const CLandList& list, const CFixLand& table);
  void SubtractLandList(const CLandList& list);

  // ---- figures

  void TraceEntries(const CTraceList& lines) const;

  void Serialize(CArchive& ar);

  std::array<int, kCategoryCount> m_aCategories{};
  std::vector<int> m_aSeries;

 private:
  static bool IsCategory(int k) { return k >= 0 && k < kCategoryCount; }

  // What the first stage of a table asks for.
  struct CNeed {
    CPlace place;
    CLand* pWeapon;  // null while the series has none in production
    int n;
  };
  static std::vector<CNeed> GetCategoryNeeds(const CFixLand& table);
  static std::vector<CNeed> GetSeriesNeeds(const CFixLand& table);
  static std::vector<CNeed> GetNeeds(const CFixLand& table);
};
