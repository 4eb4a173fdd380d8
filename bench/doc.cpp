// How long the document takes for what a player waits for, and for what the computer player asks thousands of times.
// Build it without sanitizers: ninja -C build/fast bench_doc
#include <unistd.h>

#include <cstdio>
#include <filesystem>

#include "doc/campaign_files.h"
#include "doc/data_files.h"
#include "doc/land_and_sea.h"
#include "doc/map_data.h"
#include "doc/railways.h"
#include "doc/sightings.h"
#include "fixtures/full_campaign.h"
#include "measure.h"

int main() {
  CKavrelDoc doc;
  SetActiveDoc(&doc);
  fixtures::MakeCampaign(doc, fixtures::kFullSize);
  const std::string strPath = std::filesystem::temp_directory_path() / ("bench_doc." + std::to_string(getpid()));

  bool bGood = true;
  Measure("save a full campaign", 50, [&] { bGood &= SaveGame(doc, strPath); });
  std::printf("%.1f MB\n", static_cast<double>(std::filesystem::file_size(strPath)) / 1e6);
  Measure("load a full campaign", 50, [&] { bGood &= LoadGame(doc, strPath); });
  if (!bGood) std::puts("THE CAMPAIGN WAS NOT SAVED OR LOADED");

  constexpr EDataFile kKinds[] = {kBaseFile, kShipFile, kArmyFile, kUsaRuteFile};
  const auto pathOf = [&](EDataFile kind) { return strPath + GetDataFileKind(kind); };
  Measure("save bases, ships, armies and sea routes", 50, [&] {
    for (EDataFile kind : kKinds) SaveDataFile(doc, kind, pathOf(kind));
  });
  Measure("load bases, ships, armies and sea routes", 50, [&] {
    for (EDataFile kind : kKinds) LoadDataFile(doc, kind, pathOf(kind));
  });
  for (EDataFile kind : kKinds) std::filesystem::remove(pathOf(kind));
  std::filesystem::remove(strPath);

  doc.MapData().m_aLandMask.assign(kMapSize.cx * kMapSize.cy, 0);
  Measure("a line across the whole map", 0.02, [&] { IsLineFreeOfLand(doc, {0, 0}, {1023, 659}); });

  // A railway through all bases, the longest way there can be.
  doc.GetTrainArray().RemoveAll();
  for (int i = 1; i < doc.GetBaseCount(); ++i) {
    CTrain& train = doc.GetTrainArray().AddNew();
    train.m_pEndA = doc.GetBase(i - 1);
    train.m_pEndB = doc.GetBase(i);
    doc.GetBase(i - 1)->m_pAdjacentBase[1] = doc.GetBase(i);
  }
  doc.GetBase(0)->m_strName = "東京";
  Measure("which bases the railway joins to the capital", 1, [&] { GetBasesRailLinkedToTokyo(doc); });
  Measure("the same as marks", 1, [&] { MarkRailLinksToTokyo(doc); });
  for (CForce* p : doc.GetForceArray()) {  // all at sea, and to be looked for
    p->m_pLink = nullptr;
    p->m_bReconnoitred = false;
  }
  Measure("what both sides detect", 1, [&] { UpdateForceDetection(doc); });
  Measure("forget a ship", 5, [&] { doc.ForgetRecord(doc.GetShip(0)); });
}
