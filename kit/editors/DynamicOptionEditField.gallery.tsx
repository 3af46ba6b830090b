import { useFormContext, useFormState } from "react-hook-form";
import { CardBox } from "../card/CardBox.tsx";
import { CloneFormWrapper } from "../form/CloneFormWrapper.tsx";
import { ColorSelectField } from "../form/ColorSelectField.tsx";
import { FieldLabel } from "../form/FieldLabel.tsx";
import { GalleryForm } from "../form/GalleryForm.tsx";
import { InputTextField } from "../form/InputTextField.tsx";
import { gallery } from "../gallery/gallery.ts";
import { DynamicOptionEditField } from "./DynamicOptionEditField.tsx";
import { underHeading } from "./underHeading.ts";
import { useEditorList } from "./useEditorList.ts";

const ranges = [
  { id: "basic", color: "amber", range: "Basic" },
  { id: "advanced", color: "lime", range: "Advanced" },
  { id: "expert", color: "emerald", range: "Expert" },
];

function Ranges({ name = "ranges" }: { name?: string }) {
  const { getValues } = useFormContext();
  const list = useEditorList(name, { color: "no_color", range: "" });
  const { errors, submitCount } = useFormState();
  return (
    <DynamicOptionEditField
      {...list}
      movable
      isError={!!errors[name]}
      submittedCount={submitCount}
      alert="Now this skill does not have any ranges. You can add them manually"
      addButtonText="Add range"
      label={() => (
        <div className="flex gap-2 pr-10 text-xs text-muted max-sm:hidden">
          <span className="w-1/3">Color indicator</span>
          <span className="flex-1">
            <FieldLabel required>Name</FieldLabel>
          </span>
        </div>
      )}
      content={(_, index, isClone) => (
        <CloneFormWrapper isClone={isClone} fields={isClone ? getValues() : undefined}>
          <div className="flex gap-2 max-sm:flex-col max-sm:gap-3">
            <ColorSelectField name={`${name}.${index}.color`} label="Color indicator" markDirty className={`sm:w-1/3 ${underHeading}`} />
            <InputTextField name={`${name}.${index}.range`} label="Name" required markDirty className={`sm:flex-1 ${underHeading}`} />
          </div>
        </CloneFormWrapper>
      )}
    />
  );
}

const SkillLevels = () => (
  <GalleryForm defaultValues={{ ranges }}>
    <div className="md:col-span-full">
      <CardBox title="Ranges">
        <Ranges />
      </CardBox>
    </div>
  </GalleryForm>
);

const Empty = () => (
  <GalleryForm defaultValues={{ ranges: [], wrong: [] }} errors={{ wrong: "Ranges is required field" }}>
    <Ranges />
    <Ranges name="wrong" />
  </GalleryForm>
);

const nothing = () => {};
const entries = ["Fixed at its place", "Can be moved", "Can be moved too"].map((text, index) => ({ id: `${index}`, text }));
const Rights = () => (
  <DynamicOptionEditField
    fields={entries}
    movable
    handleItemMovable={({ id }) => id !== "0"}
    handleItemDeletable={({ id }) => id === "2"}
    alwaysShowAlert
    alert="The first entry comes from the company's settings"
    addButtonDisabled
    content={({ text }) => <p className="py-1.5">{text}</p>}
    onMove={nothing}
    onRemove={nothing}
    onAppend={nothing}
  />
);

const many = Array.from({ length: 100 }, (_, index) => ({ color: "sky", range: `Level ${index + 1}` }));
const Hundred = () => (
  <GalleryForm defaultValues={{ ranges: many }}>
    <div className="md:col-span-full">
      <Ranges />
    </div>
  </GalleryForm>
);

export default gallery("Lists of short entries", { "Skill levels": SkillLevels, Empty, Rights, Hundred });
