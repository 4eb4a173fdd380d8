// The pictures of all types are made from the scenario's tables: whoever needs them among the data files calls this.
#pragma once

#include "painter/equipment_pictures.h"
#include "tables/assets_folder.h"

inline void AddAllEquipment() {
  static const bool bAdded = (AddEquipmentPictures(AssetsFolder() + "/scenario"), true);
  static_cast<void>(bAdded);
}
