/*
 * Demonstrates DynamicArrayField inside a form: an editable list that logs its callbacks, several
 * display states, and a list of a hundred rows. The rows hold no values themselves. Their inputs
 * address the form by a path built from the row's index, such as `languages.0.name`, so the path
 * has to start with the `name` given to the list.
 */
import Button from "@mui/material/Button";
import { memo, useRef, useState } from "react";
import { CardBox } from "../card/CardBox.tsx";
import { FieldArrayHeader } from "../form/FieldArrayHeader.tsx";
import { GalleryForm } from "../form/GalleryForm.tsx";
import { InputTextField } from "../form/InputTextField.tsx";
import { gallery } from "../gallery/gallery.ts";
import { AddButton } from "./AddButton.tsx";
import { DynamicArrayField } from "./DynamicArrayField.tsx";
import { underHeading } from "./underHeading.ts";

/**
 * The index is the sole prop, so memo skips these inputs when the list re-renders and the row
 * keeps its position. After the first of two rows is deleted, the second one gets index 0 and
 * renders again with the new paths.
 */
const Inputs = memo(({ index }: { index: number }) => (
  <div className="flex gap-2 max-sm:flex-col max-sm:gap-3">
    <InputTextField name={`languages.${index}.name`} label="Language" required markDirty className={underHeading} />
    <InputTextField name={`languages.${index}.level`} label="Level" markDirty className={underHeading} />
  </div>
));
/**
 * Mirrors the row layout: two columns that share the width like the inputs, then a narrow one
 * without a label at the end, where rows have their delete button.
 */
const headings = [
  { label: "Language", required: true, className: "flex-1" },
  { label: "Level", className: "flex-1" },
  { label: "", className: "w-8" },
];
/**
 * The list keeps its own key in `rowId`, so these `id` values survive in the form.
 */
const savedLanguages = [
  { id: "language-1", name: "Ukrainian", level: "Native" },
  { id: "language-2", name: "English", level: "Advanced" },
];

function Languages() {
  const [calls, setCalls] = useState<string[]>([]);
  // Counts calls of `content` across the rows. A ref can be increased while rendering without
  // causing another render. The number belongs to the wrapper, so `data-drawn` can rise although
  // memo skipped the `Inputs` within it.
  const renderCount = useRef(0);
  return (
    <GalleryForm defaultValues={{ languages: savedLanguages }}>
      <div className="md:col-span-full">
        <CardBox title="Languages">
          <div className="flex flex-col gap-1">
            <FieldArrayHeader name="languages" settings={headings}>
              <DynamicArrayField
                name="languages"
                defaultValue={{ name: "", level: "" }}
                disableBorder
                disablePadding
                addText="Add language"
                removeText="Delete language"
                content={({ index }) => (
                  <div data-drawn={++renderCount.current}>
                    <Inputs index={index} />
                  </div>
                )}
                onAdd={() => setCalls([...calls, "added"])}
                onRemove={() => setCalls([...calls, "removed"])}
              />
            </FieldArrayHeader>
          </div>
        </CardBox>
      </div>
      <output aria-label="Calls" className="text-xs text-faint">
        {calls.join(", ")}
      </output>
    </GalleryForm>
  );
}

/**
 * The ids count from 0 and the names from 1, so the first entry is `many-0` with "Language 1".
 */
const many = Array.from({ length: 100 }, (_, index) => ({ id: `many-${index}`, name: `Language ${index + 1}`, level: "Basic" }));
const Hundred = () => (
  <GalleryForm defaultValues={{ languages: many }}>
    <div className="md:col-span-full">
      <DynamicArrayField name="languages" disableBorder disablePadding content={({ index }) => <Inputs index={index} />} />
    </div>
  </GalleryForm>
);

/**
 * Two empty lists, one with the default notice and one with an error, then a loading list and one
 * with content above and below the fields. The custom button calls `append` directly, so its label
 * goes from "Add to 0" to "Add to 1" after a click. The button that switches loading is outside
 * the list, because the list is inert while it loads.
 */
const States = () => {
  const [isLoading, setLoading] = useState(true);
  return (
    <GalleryForm defaultValues={{ none: [], wrong: [], loading: savedLanguages, framed: savedLanguages }}>
      <DynamicArrayField name="none" content={() => null} />
      <DynamicArrayField
        name="wrong"
        emptyText="Add at least one language"
        emptyTextColor="error"
        content={() => null}
        customButton={({ append, fields }) => <AddButton onClick={() => append({ name: "Polish" })}>Add to {fields.length}</AddButton>}
      />
      <div>
        <DynamicArrayField
          name="loading"
          status={isLoading ? "loading" : "success"}
          content={({ index }) => <InputTextField name={`loading.${index}.name`} label="Name" />}
        />
        <Button onClick={() => setLoading(!isLoading)}>Loading</Button>
      </div>
      <DynamicArrayField
        name="framed"
        top={({ index }) => <p className="mb-3 text-xs text-faint">Language {index + 1}</p>}
        content={({ index }) => <InputTextField name={`framed.${index}.name`} label="Name" />}
        additionalContent={({ index }) => <InputTextField name={`framed.${index}.level`} label="Level" />}
      />
    </GalleryForm>
  );
};

export default gallery("Lists inside a form", { Languages, States, Hundred });
