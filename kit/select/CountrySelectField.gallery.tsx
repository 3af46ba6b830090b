/*
 * Shows the country field in one form: required with "UA" preselected, under another name and
 * label, and disabled without a default value.
 */
import { GalleryForm } from "../form/GalleryForm.tsx";
import { gallery } from "../gallery/gallery.ts";
import { CountrySelectField } from "./CountrySelectField.tsx";

const Countries = () => (
  <GalleryForm defaultValues={{ country: "UA" }}>
    <CountrySelectField required markDirty />
    <CountrySelectField name="birthCountry" label="Country of birth" />
    <CountrySelectField name="fixed" disabled />
  </GalleryForm>
);

export default gallery("Country", { Countries });
