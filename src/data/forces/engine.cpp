/*
 * Loads and saves an engine type, counts its stock and development, and sorts lists of engines.
 * Development points feed a percentage, and the percentage picks a failure factor. Each step is a
 * call of its own, so UpdateCompletion has to follow AddDevelopmentPoints before
 * GetCompletionFactor shows the progress.
 */
#include "data/forces/engine.h"

const char* const EngineMakerNames[24] = {"三菱",    "中島",      "その他", "P&W",    "ﾗｲﾄ",     "ｱﾘｿﾝ",
                                          "ﾊﾟｯｶｰﾄﾞ", "GE",        "ｱﾘｿﾝ",   "ﾌﾞﾘｽﾄﾙ", "ﾛｰﾙｽﾛｲｽ", "ﾃﾞﾊﾋﾞﾗﾝﾄ",
                                          "ﾒﾄﾛﾋﾞｯｸ", "ﾈｲﾋﾟｱ",     "ﾐｸﾘﾝ",   "ｸﾘﾓﾌ",   "ｼｭﾍﾞﾂｫﾌ", "ﾂﾏﾝｽｷｰ",
                                          "ｺﾚｿﾌ",    "ｲｽﾊﾟﾉｽｲｻﾞ", "BMW",    "ﾕﾝｶｰｽ",  "DB",      "ﾋﾟｱｯｼﾞｮ"};
const char* const EngineKindNames[3] = {"空冷", "水冷", "ジェット"};

void CEngine::Serialize(CArchive& ar) {
  const CNumberLimit limit(ar, kMostInStock);
  CStoredForm form(ar, 5);
  form(m_strName, m_nMaker, m_nKind, m_nCompletion, m_nIron, m_nManHours, m_nState, m_nOrder, m_nPeriod, m_nPoints);
  form(m_nStock, m_nOutput);
  form.SinceOrReset(2, m_bFatalFlaw);
  form.SinceOrReset(3, m_nProducedThisTurn);
  form.SinceOrReset(3, m_nTotalProduced);
  form.SinceOrReset(4, m_bStopped);
  form.SinceOrReset(5, m_bReadyMessage);
  // All three number the entries of name tables, so they are limited to the table sizes once the
  // form has been read.
  ar.LimitKind(m_nMaker, std::size(EngineMakerNames));
  ar.LimitKind(m_nKind, std::size(EngineKindNames));
  ar.LimitKind(m_nState, std::size(DevelopmentStateNames));
}

void CEngine::AddStock(int n) { m_nStock = std::min(m_nStock + n, kMostInStock); }

// Capped at the period, so that added points don't carry the percentage in UpdateCompletion past
// 100.
void CEngine::AddDevelopmentPoints(int n) { m_nPoints = std::min(m_nPoints + n, m_nPeriod); }

void CEngine::UpdateCompletion() {
  // Rounds down: 50 points of 60 give 83. A period of 0 leaves the completion as it was.
  if (m_nPeriod > 0) m_nCompletion = m_nPoints * 100 / m_nPeriod;
}

double CEngine::GetCompletionFactor() const {
  constexpr struct {
    int nCompletion;
    double dFactor;
  } kFactors[] = {{100, 1.0}, {95, 1.1}, {90, 1.3}, {85, 1.6}, {80, 2.0}, {75, 2.5}, {70, 3.0}, {65, 3.5}};
  // The steps fall from 100, so the first one reached is the right one: 92 misses 100 and 95 and
  // gives 1.3. Below 65 none fits.
  for (const auto& step : kFactors)
    if (m_nCompletion >= step.nCompletion) return step.dFactor;
  return 4.0;
}

void CEngineArray::ResetProducedThisTurn() {
  for (CEngine* p : *this) p->m_nProducedThisTurn = 0;
}

CEngineArray CEngineArray::SortByName() const {
  CEngineArray sorted = *this;
  sorted.StableSort([](const CEngine& a, const CEngine& b) { return CompareText(a.m_strName, b.m_strName) < 0; });
  return sorted;
}

CEngineArray CEngineArray::SortByMaker() const {
  return SortedBy(*this, [](const CEngine& engine) { return engine.m_nMaker; });
}
CEngineArray CEngineArray::SortByKind() const {
  return SortedBy(*this, [](const CEngine& engine) { return engine.m_nKind; });
}
CEngineArray CEngineArray::SortByDevelopmentState() const {
  return SortedBy(*this, [](const CEngine& engine) { return engine.m_nState; });
}
