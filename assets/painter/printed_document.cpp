#include "painter/printed_document.h"

#include <cairo-pdf.h>

CBytes PrintDocument(CSize page, const std::function<void(CCanvas& page)>& paint) {
  CBytes file;
  const auto write = [](void* to, const unsigned char* data, unsigned int length) {
    static_cast<CBytes*>(to)->insert(static_cast<CBytes*>(to)->end(), data, data + length);
    return CAIRO_STATUS_SUCCESS;
  };
  cairo_surface_t* document = cairo_pdf_surface_create_for_stream(write, &file, page.cx, page.cy);
  // Else the file would differ each time.
  cairo_pdf_surface_set_metadata(document, CAIRO_PDF_METADATA_CREATE_DATE, "2000-01-01T00:00:00Z");
  CCanvas canvas(document, page.cx, page.cy);
  paint(canvas);
  cairo_surface_finish(document);
  return file;
}

void NextPage(CCanvas& page) { cairo_show_page(page.Cairo()); }
