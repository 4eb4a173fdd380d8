#include "orders/fleet/headquarters.h"

#include <utility>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "platform/text.h"
#include "ui/question.h"

static bool Move(std::string& strFrom, std::string& strTo, const char* pszHow) {
  if (!strTo.empty() && AskYesNo(strTo + "を解散し、" + strFrom + pszHow) != 1) return false;
  strTo = std::exchange(strFrom, {});
  return true;
}

bool EmbarkHeadquarters(CBase& base, CForce& force) {
  return Move(base.m_strArmyHQ, force.m_strHeadquarters, "を搭載しますか？");
}

bool LandHeadquarters(CForce& force, CBase& base) {
  return Move(force.m_strHeadquarters, base.m_strArmyHQ, "を揚陸しますか？");
}

std::string NameLostHeadquarters(const CForce& force, const char* pszText) {
  const std::string& strHeadquarters = force.m_strHeadquarters;
  return strHeadquarters.empty() ? "" : Format(pszText, strHeadquarters);
}
