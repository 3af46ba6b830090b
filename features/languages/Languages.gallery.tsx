/*
 * Shows the language fields in a form with sample values, and the view box with the same samples
 * as records.
 */
import { CardBox } from "#kit/card/CardBox.tsx";
import { GalleryForm } from "#kit/form/GalleryForm.tsx";
import { gallery } from "#kit/gallery/gallery.ts";
import { LanguagesMultiSelectField, LanguagesRangesField, LanguagesSingleSelectField, LanguagesViewBox } from "./public.ts";

const samples = [
  { languageId: "uk", rangeId: "7" },
  { languageId: "en", rangeId: "4" },
  { languageId: "pl", rangeId: "" },
];
const Fields = () => (
  <GalleryForm defaultValues={{ languageRangeIds: samples, language: "pl", languages: ["de", "fr"] }}>
    <CardBox title="Languages" cardProps={{ className: "md:col-span-full" }}>
      <LanguagesRangesField name="languageRangeIds" markDirty />
    </CardBox>
    <LanguagesSingleSelectField name="language" />
    <LanguagesMultiSelectField />
  </GalleryForm>
);

/**
 * Converts form values to the record shape that the view box reads. The index serves as both id
 * and ordering, so "uk" gets id "0" and ordering 0.
 */
const spoken = samples.map(({ languageId, rangeId }, ordering) => ({
  id: String(ordering),
  language_id: languageId,
  language_range_id: rangeId,
  ordering,
}));
const Box = () => <LanguagesViewBox list={spoken} />;

export default gallery("Languages", { Fields, Box });
