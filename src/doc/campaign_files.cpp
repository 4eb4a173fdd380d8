/*
 * Writes and reads a whole campaign through SerializeCampaign, which serves both directions, so
 * the order of its calls is the file format. Store turns links into numbers before it writes, and
 * Load turns them back after everything has been read. Saved games and scenarios share this path
 * and differ in the magic word alone. The ship names lie outside the document and travel along as
 * companions.
 */
#include "doc/campaign_files.h"

#include <zlib.h>

#include <string_view>

#include "data/forces/ship_name.h"
#include "data/world/base.h"
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"
#include "doc/load_fixes.h"
#include "doc/stored_file.h"

namespace {

constexpr std::string_view kSaveMagic = "KAVREL SAVE";
constexpr std::string_view kSinarioMagic = "KAVREL SINARIO";
// The version that is written. A new part needs a higher number here and a SinceOrKeep with that
// number, so that older files can still be read.
constexpr int kVersion = 30;

// Route names without a version number before them.
struct COldNames {
  CStringArrayPlus& names;

  void Serialize(CArchive& ar) { ar.List(names); }
};

// The file's parts outside the campaign itself. They come into force together with it.
struct CCompanions {
  CShipNameArray m_ShipNames;
  CNameInputs m_NameInputs;  // only in older saved games: they have a file of their own
};

void SerializeSnapshot(CArchive& ar, CStoredForm& form, CSnapshot& snapshot) {
  // When storing, this tells whether there is a snapshot to write. When loading it starts as
  // false, the snapshot being empty, and takes the file's value from version 25 on.
  bool bPresent = !snapshot.m_aBases.IsEmpty();
  form.SinceOrKeep(25, bPresent);
  if (!form.Has(25) || !bPresent) return;
  ar(snapshot.m_aBases, snapshot.m_aEngines, snapshot.m_aAirs, snapshot.m_aChassis, snapshot.m_aShips,
     snapshot.m_aLands);
  form.SinceOrKeep(26, snapshot.m_aClasses);
}

// When loading, the bytes are all there from the start, so those still unread are taken off: 100
// bytes with 30 left give position 70.
size_t GetPosition(const CArchive& ar) { return ar.GetBytes().size() - (ar.IsLoading() ? ar.GetBytesLeft() : 0); }

// Of the bytes from there on; when loading, another one is an error.
void SerializeChecksum(CArchive& ar, size_t nFrom) {
  // Worked out before the sum itself passes through the archive, as that moves the position. When
  // storing, nSum stays equal to nRight, so the error can only arise on loading.
  const uint32_t nRight = static_cast<uint32_t>(crc32_z(0, ar.GetBytes().data() + nFrom, GetPosition(ar) - nFrom));
  uint32_t nSum = nRight;
  ar(nSum);
  if (nSum != nRight) throw CArchiveError("the file is damaged");
}

void SerializeCampaign(CArchive& ar, CCampaign& campaign, CCompanions& companions) {
  // Taken before the form is made, so that whatever the form puts at the head comes under the
  // checksum too.
  const size_t nStart = GetPosition(ar);
  CStoredForm form(ar, kVersion);
  form(campaign.m_SinarioHeader, campaign.m_aBases, campaign.m_aAirs, campaign.m_aEngines, campaign.m_aTrains,
       campaign.m_aRegularTransports);
  if (form.Has(21)) {
    form(campaign.m_aTransportNames);
  } else {
    COldNames names{campaign.m_aTransportNames};
    form(names);
  }
  form(campaign.m_aClasses, campaign.m_aShips, companions.m_ShipNames, campaign.m_aChassis, campaign.m_aLands);
  form.SinceOrKeep(2, campaign.m_aForces);
  form.SinceOrKeep(3, campaign.m_aCarryPatterns);
  form.SinceOrKeep(4, campaign.m_aBodies);
  form.SinceOrKeep(5, campaign.m_aHistory);

  // Name inputs are in the file from version nFirst up to 27; the pattern names, for example, in
  // versions 24 to 27. At the present version none are written.
  const auto nameInputs = [&](int nFirst, ENameInput kind) {
    if (form.Has(nFirst) && !form.Has(28)) form(companions.m_NameInputs[kind]);
  };
  nameInputs(6, kShipNameInput);
  nameInputs(6, kForceNameInput);
  nameInputs(6, kHQNameInput);
  form.SinceOrKeep(7, campaign.m_aTechnologies);
  nameInputs(8, kRuteNameInput);

  form.SinceOrKeep(9, campaign.m_aRutes);
  form.SinceOrKeep(11, campaign.m_Weather);
  form.SinceOrKeep(12, campaign.m_AutoAirForce);
  form.SinceOrKeep(13, campaign.m_aArmyRutes);
  form.SinceOrKeep(14, campaign.m_aLandBlocks);
  form.SinceOrKeep(15, campaign.m_aFixLands, campaign.m_aArmies);
  form.SinceOrKeep(16, campaign.m_aAirRutes);
  form.SinceOrKeep(17, campaign.m_aAirCategories);
  form.SinceOrKeep(18, campaign.m_aNationals);
  form.SinceOrKeep(19, campaign.m_aOffMapBases);
  form.SinceOrKeep(20, campaign.m_aUsaRutes);
  form.SinceOrKeep(22, campaign.m_strMemo);
  form.SinceOrKeep(23, campaign.m_aCPUShipProducts);
  nameInputs(24, kPatternNameInput);
  SerializeSnapshot(ar, form, campaign.m_Snapshot);
  form.SinceOrKeep(29, campaign.m_aCenterAutoMoves);
  form.SinceOrKeep(30, campaign.m_aMarkers);
  // Has to stay the last part, since it covers the bytes from nStart to here and nothing behind
  // them.
  if (form.Has(30)) SerializeChecksum(ar, nStart);
  // A damaged version number hides what came later.
  if (ar.IsLoading() && ar.GetBytesLeft() > 0) throw CArchiveError("the file goes on behind its end");
}

CBytes Store(CKavrelDoc& doc, std::string_view magic) {
  return StoreBytes(magic, &doc, [&](CArchive& ar) {
    doc.Campaign().FixupAllLinks(ar);
    CCompanions companions{GetShipNames(), {}};
    SerializeCampaign(ar, doc.Campaign(), companions);
  });
}

bool Load(CKavrelDoc& doc, std::optional<CBytes> bytes, std::string_view magic) {
  // The archive gets this document and not the running one, so that links find their targets among
  // the records just read.
  CKavrelDoc loaded;
  CCompanions companions;
  const bool bRead = ReadStoredBytes(std::move(bytes), magic, &loaded, [&](CArchive& ar) {
    SerializeCampaign(ar, loaded.Campaign(), companions);
    // Waits until the last array has been read, because a link may lead to records that come later
    // in the file.
    loaded.Campaign().FixupAllLinks(ar);
  });
  if (!bRead) return false;
  CompleteShips(loaded);
  // Names from an older game fill only the inputs that are still empty; what the player has now is
  // kept.
  for (int i = 0; i < kNameInputCount; ++i)
    if (doc.m_NameInputs[i].empty()) doc.m_NameInputs[i] = companions.m_NameInputs[i];
  // A file without markers leaves the player's where they are.
  if (loaded.GetMarkerArray().IsEmpty()) std::swap(loaded.GetMarkerArray(), doc.GetMarkerArray());
  doc.ReplaceCampaign(loaded.ReleaseCampaign());
  // The new list has to be in place before the ships mark the names they use.
  GetShipNames() = std::move(companions.m_ShipNames);
  doc.GetShipArray().MarkNamesInUse();
  return true;
}

}  // namespace

bool SaveGame(CKavrelDoc& doc, const std::string& strPath) { return WriteWholeFile(strPath, StoreGame(doc)); }
bool LoadGame(CKavrelDoc& doc, const std::string& strPath) { return Load(doc, ReadWholeFile(strPath), kSaveMagic); }
CBytes StoreGame(CKavrelDoc& doc) { return Store(doc, kSaveMagic); }
bool LoadGame(CKavrelDoc& doc, CBytes bytes) { return Load(doc, std::move(bytes), kSaveMagic); }

bool SaveSinario(CKavrelDoc& doc, const std::string& strPath) {
  return WriteWholeFile(strPath, Store(doc, kSinarioMagic));
}
bool LoadSinario(CKavrelDoc& doc, const std::string& strPath) {
  return Load(doc, ReadWholeFile(strPath), kSinarioMagic);
}

bool IsSavedGame(const std::string& strPath) {
  // Reads 12 bytes, the 11 of the magic word and one more, and the empty reader asks for nothing
  // behind them.
  return ReadStoredBytes(ReadFileHead(strPath, kSaveMagic.size() + 1), kSaveMagic, nullptr, [](CArchive&) {});
}

std::unique_ptr<CSinarioHeader> ReadSaveSlotHeader(const std::string& strPath) {
  const auto read = [](std::optional<CBytes> bytes) {
    auto pHeader = std::make_unique<CSinarioHeader>();
    const bool bRead = ReadStoredBytes(std::move(bytes), kSaveMagic, nullptr, [&](CArchive& ar) {
      CStoredForm form(ar, kVersion);
      // Works because the header is the first thing that SerializeCampaign passes through its
      // form; it must remain so.
      form(*pHeader);
    });
    return bRead ? std::move(pHeader) : nullptr;
  };
  // The list of slots asks for a hundred headers; the rest of a game is more than a hundred times as long.
  constexpr size_t kUsualHead = 1 << 16;
  // Tries the first 65536 bytes. If the header cannot be read from them, the whole file is read,
  // but only when it begins as a saved game.
  std::unique_ptr<CSinarioHeader> pHeader = read(ReadFileHead(strPath, kUsualHead));
  return pHeader || !IsSavedGame(strPath) ? std::move(pHeader) : read(ReadWholeFile(strPath));
}
