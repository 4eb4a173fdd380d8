#include "ui/type_portrait.h"

#include "platform/canvas.h"
#include "platform/text.h"

CPicture LoadTypePicture(std::string_view ground, std::string_view format, int nNumber) {
  CPicture picture(kTypePicture);
  CCanvas canvas(picture);
  canvas.Draw(LoadPicture(ground));
  CPicture type = LoadPicture(Format(format, nNumber));
  if (type.IsEmpty()) type = LoadPicture(Format(format, 0));
  canvas.DrawKeyed(type, type.GetRect(), {});
  // The black rows below a hull are a mark for the battles, no paint.
  for (int y = 1; y < picture.GetSize().cy; ++y)
    for (int x = 0; x < picture.GetSize().cx; ++x)
      if (uint32_t& pixel = picture.GetRow(y)[x]; pixel == 0) pixel = picture.GetRow(y - 1)[x];
  return picture;
}
