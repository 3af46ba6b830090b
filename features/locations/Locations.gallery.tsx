/*
 * Shows the office pickers in the component gallery, inside a form with preset values and with
 * thirty made-up offices in place of the server's records.
 */
import { GalleryForm } from "#kit/form/GalleryForm.tsx";
import { gallery } from "#kit/gallery/gallery.ts";
import { GalleryCompany } from "#kit/select/gallery/GalleryCompany.tsx";
import { LocationsMultiSelectField, LocationsSingleSelectField, noLocationId } from "./public.ts";

const all = Array.from({ length: 30 }, (_, index) => ({ id: String(index + 1), name: `Office ${index + 1}` }));

/**
 * The preset ids cover the "no office" option and the first and last office; externalList narrows
 * the second picker to offices 1 to 3.
 */
const Pickers = () => (
  <GalleryCompany records={{ "/locations": { kind: "location", all } }}>
    <GalleryForm defaultValues={{ location: "2", locations: [noLocationId, "1", "30"] }}>
      <LocationsSingleSelectField markDirty />
      <LocationsSingleSelectField name="vacancy" externalList={all.slice(0, 3)} />
      <LocationsMultiSelectField markDirty />
    </GalleryForm>
  </GalleryCompany>
);

export default gallery("Offices", { Pickers });
