// Data files: one kind of record each, written and read by the editor and the data commands.
//
// Loading puts the file's records in the place of those in memory. Whatever referred to a record refers to the new
// one of the same number afterwards, or to none when there are fewer now. A file that is not good changes nothing.
#pragma once

#include <string>

class CKavrelDoc;

enum EDataFile {
  kBaseFile,
  kEngineFile,
  kAirFile,
  kLandFile,
  kChassisFile,
  kClassFile,
  kBodyFile,
  kNationalFile,
  kArmyRuteFile,
  kLandBlockFile,
  kShipFile,
  kHeaderFile,
  kTrainFile,
  kForceFile,
  kShipNameFile,
  kTechnologyFile,
  kFixLandFile,
  kArmyFile,
  kAirRuteFile,
  kAirCategoryFile,
  kUsaRuteFile,
  kRegularTransFile,  // also the sets of regular transports that players keep
  kProductFile,       // the building schedules of the Allies
  kConvFile,          // the same by names, for data in which ships and classes have other numbers
  kRuteFile,          // sets of sea routes
  kDataFileCount
};

const char* GetDataFileKind(EDataFile kind);  // the kind's name in the files: "BASE"

// False when the file could not be written, or is not a good one of its kind.
bool SaveDataFile(CKavrelDoc& doc, EDataFile kind, const std::string& strPath);
bool LoadDataFile(CKavrelDoc& doc, EDataFile kind, const std::string& strPath);
