/*
 * Stores hulls and derives their size class and build rate.
 */
#include "data/forces/body.h"

const char* const BodySizeNames[3] = {"大型", "中型", "小型"};
const char* const BodyTypeNames[3] = {"艦艇", "商船", "その他"};

void CBody::Serialize(CArchive& ar) {
  const CNumberLimit limit(ar, 99999);
  CStoredForm form(ar, 2);
  form(m_nSize);
  form.Reserved();
  form(m_nType);
  form.SinceOrReset(2, m_strName);
  ar.LimitKind(m_nType, std::size(BodyTypeNames));
}

int CBody::GetSizeClass() const { return m_nSize >= 12000 ? kBodyLarge : m_nSize >= 2000 ? kBodyMedium : kBodySmall; }

int CBody::GetBuildRate() const {
  // Indexed by EBodySize, so the order must match: size 12000 gives 600, 11999 gives 300, 1999
  // gives 150.
  constexpr int kRates[] = {600, 300, 150};
  return kRates[GetSizeClass()];
}
