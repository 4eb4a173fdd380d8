// The phase in which aircraft engines are developed, by the makers 三菱, 中島 and その他.
#pragma once

#include "data/forces/engine.h"
#include "development/development.h"

CDevelopmentItem GetDevelopmentItem(const CEngine& engine);

class CEngineDevelopment : public CDevelopmentLines<CEngineArray, 3> {
 public:
  explicit CEngineDevelopment(CKavrelDoc& doc);  // may bring a fatal flaw to light

  void TellFlaw();  // that has come to light, once

  // Before it is complete: it will fail more often.
  bool CanPutIntoUse(int nMaker) const;
  void PutIntoUse(int nMaker);

 private:
  static constexpr int kUsable = 60;  // percent

  void Advance(int nMaker) override;
  bool MayBePreferred(int nMaker) const override;
  void SearchFlaw();
  void Adopt(int nMaker);

  std::string m_strFlaw;
};
