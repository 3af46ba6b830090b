/*
 * Gallery examples of tag chips, the tag list and the tag pickers. The same sample tags serve both
 * examples: directly as a list, and as the records behind "/tags" for the pickers.
 */
import { GalleryForm } from "#kit/form/GalleryForm.tsx";
import { gallery } from "#kit/gallery/gallery.ts";
import { GalleryCompany } from "#kit/select/gallery/GalleryCompany.tsx";
import { TagChip, TagsMultiSelectField, TagsSingleSelectField, TagsViewBox } from "./public.ts";

/**
 * Covers a long name that has to fit a narrow box, a Cyrillic name, white, and the value
 * `no_color`.
 */
const all = [
  { id: "1", name: "Mentor", color: "teal" },
  { id: "2", name: "Works remotely", color: "no_color" },
  { id: "3", name: "Speaks at conferences about tools that nobody else in the company has tried yet", color: "rose" },
  { id: "4", name: "Білий", color: "white" },
];

const Person = () => (
  <div className="max-w-80">
    <TagsViewBox list={all} />
    <TagsViewBox list={[]} />
    <p className="mt-3">
      Got the tag <TagChip item={all[0]!} label="MENTOR" size="small" />
    </p>
  </div>
);
/**
 * The ids refer to `all`; the field `fixed` starts without a value.
 */
const Pickers = () => (
  <GalleryCompany records={{ "/tags": { kind: "tag", all } }}>
    <GalleryForm defaultValues={{ tags: ["1", "3"], tag: "2" }}>
      <TagsMultiSelectField application="candidates" markDirty />
      <TagsSingleSelectField />
      <TagsSingleSelectField name="fixed" clearable={false} />
    </GalleryForm>
  </GalleryCompany>
);

export default gallery("Tags", { Person, Pickers });
