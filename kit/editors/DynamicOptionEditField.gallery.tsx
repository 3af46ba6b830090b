/*
 * Shows the editor for short entries filled, empty but required, in a dialog, with rights per
 * entry, and with 100 rows. Apart from `Rights`, the examples render `Ranges`, which takes its
 * rows and callbacks from `useEditorList` and therefore needs a surrounding form with a `ranges`
 * list. `Rights` passes a fixed array instead.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import Button from "@mui/material/Button";
import { memo } from "react";
import { useFormState } from "react-hook-form";
import { any, array, minLength, object, pipe } from "valibot";
import { CardBox } from "../card/CardBox.tsx";
import { CloneFormWrapper } from "../form/CloneFormWrapper.tsx";
import { ColorSelectField } from "../form/ColorSelectField.tsx";
import { FieldLabel } from "../form/FieldLabel.tsx";
import { GalleryForm } from "../form/GalleryForm.tsx";
import { InputTextField } from "../form/InputTextField.tsx";
import { gallery } from "../gallery/gallery.ts";
import { useModalManager } from "../modal/ModalManagerContext.ts";
import { DynamicOptionEditField } from "./DynamicOptionEditField.tsx";
import { underHeading } from "./underHeading.ts";
import { useEditorList } from "./useEditorList.ts";

const ranges = [
  { id: "basic", color: "amber", range: "Basic" },
  { id: "advanced", color: "lime", range: "Advanced" },
  { id: "expert", color: "emerald", range: "Expert" },
];

/**
 * The props are primitives, so `memo` skips a row while its index and clone state stay the same.
 * The fields find their values by path: index 2 edits `ranges.2.color` and `ranges.2.range`.
 */
const Range = memo(function Range({ index, isClone }: { index: number; isClone: boolean }) {
  const path = `ranges.${index}`;
  return (
    <CloneFormWrapper isClone={isClone}>
      <div className="flex gap-2 max-sm:flex-col max-sm:gap-3">
        <ColorSelectField name={`${path}.color`} label="Color indicator" markDirty className={`sm:w-1/3 ${underHeading}`} />
        <InputTextField name={`${path}.range`} label="Name" required markDirty className={`sm:flex-1 ${underHeading}`} />
      </div>
    </CloneFormWrapper>
  );
});

function Ranges() {
  // Errors of single rows also sit under `errors.ranges`, so they set `isError` too. The alert
  // text still shows only while the list is empty.
  const { errors } = useFormState({ name: "ranges" });
  return (
    <DynamicOptionEditField
      {...useEditorList("ranges", { color: "no_color", range: "" })}
      movable
      isError={!!errors.ranges}
      alert={errors.ranges ? "Ranges is required field" : "Now this skill does not have any ranges. You can add them manually"}
      addButtonText="Add range"
      label={() => (
        <div className="flex gap-2 pr-10 text-xs text-muted max-sm:hidden">
          <span className="w-1/3">Color indicator</span>
          <span className="flex-1">
            <FieldLabel required>Name</FieldLabel>
          </span>
        </div>
      )}
      content={(_, index, isClone) => <Range {...{ index, isClone }} />}
    />
  );
}

/**
 * The key in `defaultValues` has to match the path that `Ranges` uses.
 */
const Form = ({ list, isFramed = true }: { list: object[]; isFramed?: boolean }) => (
  <GalleryForm defaultValues={{ ranges: list }}>
    <div className="min-w-0 md:col-span-full">
      {isFramed ? (
        <CardBox title="Ranges">
          <Ranges />
        </CardBox>
      ) : (
        <Ranges />
      )}
    </div>
  </GalleryForm>
);

const SkillLevels = () => <Form list={ranges} />;

/**
 * `any()` accepts every row, so only the length counts: an empty array fails, and a single row
 * passes whatever it contains.
 */
const atLeastOne = formResolver(object({ ranges: pipe(array(any()), minLength(1)) }));
/**
 * The padding of 120% of the viewport height pushes the end of the form away from the list, so the
 * list can be off screen when its error appears.
 */
const Required = () => (
  <GalleryForm defaultValues={{ ranges: [] }} resolver={atLeastOne as never}>
    <div className="min-w-0 md:col-span-full">
      <Ranges />
      <p className="pt-[120vh]">The button that saves lies far below.</p>
    </div>
  </GalleryForm>
);

function InADialog() {
  const { open } = useModalManager();
  const show = () =>
    open({
      title: "Ranges",
      component: (
        <div className="px-5 pb-5">
          <Form list={ranges} isFramed={false} />
        </div>
      ),
    });
  return (
    <Button variant="outlined" onClick={show}>
      Open
    </Button>
  );
}

const nothing = () => {};
const entries = ["Fixed at its place", "Can be moved", "Can be moved too"].map((text, index) => ({ id: `${index}`, text }));
/**
 * Entry "0" can be neither moved nor deleted, "1" can only be moved, and "2" allows both. The
 * callbacks do nothing, so a drag or a confirmed deletion leaves the entries as they are.
 */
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

/**
 * The names run from "Level 1" to "Level 100". The rows need no `id` here, because the form list
 * supplies it.
 */
const many = Array.from({ length: 100 }, (_, index) => ({ color: "sky", range: `Level ${index + 1}` }));
const Hundred = () => <Form list={many} />;

export default gallery("Lists of short entries", {
  "Skill levels": SkillLevels,
  Required,
  "In a dialog": InADialog,
  Rights,
  Hundred,
});
