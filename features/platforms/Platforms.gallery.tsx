/*
 * Shows the platform components in the gallery with made-up data. One list of names yields both
 * the platform records and the publications. `Publications` draws the list box in four states,
 * while `Fields` puts the row editor and the multiple select into a form whose "/platforms"
 * records are the same platforms.
 */
import { useFieldArray } from "react-hook-form";
import type { Platform } from "#common/records/platform.ts";
import { GalleryForm } from "#kit/form/GalleryForm.tsx";
import { gallery } from "#kit/gallery/gallery.ts";
import { GalleryCompany } from "#kit/select/gallery/GalleryCompany.tsx";
import type { Publication } from "./PlatformsSimpleListBox.tsx";
import { PlatformsGroupFieldRow, PlatformsMultiSelectField, PlatformsSimpleListBox } from "./public.ts";

const names = [
  "Careers page",
  "Jobs in Lviv",
  "Job fair of the Polytechnic in the hall beside the library",
  "Radio",
  "Praca",
  "Post",
  "Club",
];
/**
 * The ids are the indexes as text, "0" to "6"; the form values below refer to them. The cast is
 * needed because only `id` and `name` are filled in.
 */
const all = names.map((name, index) => ({ id: String(index), name }) as Platform & { name: string });
/**
 * Indexes 0, 3 and 6 get no link. The zero before the day is fixed, so the dates stay well formed
 * for up to nine names.
 */
const published = all.map((platform, index): Publication => ({
  id: platform.id,
  platform,
  link: index % 3 ? `https://jobs.test/${index}` : null,
  createdAt: `2026-03-0${index + 1}T10:00:00Z`,
}));

/**
 * The first box is collapsed to five of the seven publications, the third shows all seven. The
 * second and the last cover a short list and an empty one.
 */
const Publications = () => (
  <div className="grid max-w-170 items-start gap-4 sm:grid-cols-2">
    <PlatformsSimpleListBox platforms={published} />
    <PlatformsSimpleListBox platforms={published.slice(0, 2)} />
    <PlatformsSimpleListBox platforms={published} fullList />
    <PlatformsSimpleListBox platforms={[]} />
  </div>
);

function Rows() {
  // Without a `control` argument the hook takes the form from the context, so `Rows` must be
  // rendered inside the form.
  const { fields, remove } = useFieldArray({ name: "platformsVacancies" });
  return (
    <div className="grid gap-4 md:col-span-full">
      {fields.map(({ id }, index) => (
        <PlatformsGroupFieldRow key={id} rootName="platformsVacancies" index={index} removeHandler={remove} markDirty />
      ))}
    </div>
  );
}
/**
 * One filled row, for "Careers page", and one empty row.
 */
const rows = [
  { platformId: "0", link: "careers.test/designer" },
  { platformId: "", link: "" },
];
const Fields = () => (
  <GalleryCompany records={{ "/platforms": { kind: "platform", all } }}>
    <GalleryForm defaultValues={{ platformsVacancies: rows, platforms: ["1", "4"] }}>
      <Rows />
      <PlatformsMultiSelectField />
    </GalleryForm>
  </GalleryCompany>
);

export default gallery("Job platforms", { Publications, Fields });
