/*
 * Builds two file names from one picture number and looks for both files. The message starts with
 * の, so the caller has to put a name before it.
 */
#include "editor/type_pictures.h"

#include "platform/files.h"

std::string CheckTypePictures(const std::string& strPicture, const std::string& strSymbol, int nGraphic) {
  const std::string strFirst = strPicture + std::to_string(nGraphic) + ".bmp";
  const std::string strSecond = strSymbol + std::to_string(nGraphic) + ".bmp";
  if (FileExists(MakeDataPath(strFirst)) && FileExists(MakeDataPath(strSecond))) return {};
  return "の兵器グラフィックファイル「" + strFirst + "」又は「" + strSecond +
         "」のいずれかが見つかりません。\n両方用意するか[GRP:ID]の番号を変更してください。";
}
