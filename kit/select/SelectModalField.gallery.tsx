/*
 * Shows the single and multiple dialog fields in their various states, each group in a form with
 * its own default values. The helpers at the top look up records by id and supply names and chips
 * to the fields. `Filter` shows the narrow variant, in which `skills` is disabled because its
 * `max` is 0 and nothing is selected. `Records` shows a field whose value is not a list of ids, so
 * its callbacks report what happened.
 */
import { useState } from "react";
import { GalleryForm } from "../form/GalleryForm.tsx";
import { InputSelectField } from "../form/InputSelectField.tsx";
import { gallery } from "../gallery/gallery.ts";
import type { SelectModalItem } from "./dialog/selection.ts";
import { people, tags } from "./gallery/records.ts";
import { MultiSelectModalField } from "./MultiSelectModalField.tsx";
import { SelectModalField } from "./SelectModalField.tsx";

/**
 * Takes the list first and returns a lookup by id, so that the result can be passed straight to
 * `map`. An unknown id gives `undefined`.
 */
const find = (list: SelectModalItem[]) => (id: string) => list.find((item) => item.id === id);
/**
 * Searches the tags before the people, so a tag's name wins if both lists contain the id. The
 * result is `undefined` if neither does.
 */
const nameOf = (id: string) => find(tags)(id)?.name ?? find(people)(id)?.name;
/**
 * Keeps one entry for each id, with `undefined` where no tag matches. `MultiSelectModalField`
 * filters out these gaps before it draws the chips.
 */
const chipsOf = (ids: string[]) => ids.map(find(tags));

/**
 * Single selection. `wrong` and `person` have no default value, and `wrong` gets its message from
 * `errors`. `coming` has a spinner instead of the list icon, since its `nameStatus` is "loading".
 * `lost` shows the failure message instead of a name, because "error" takes precedence over
 * `getSelectedName`.
 */
const One = () => (
  <GalleryForm
    defaultValues={{ tag: "remote", empty: "", long: "speaker", fixed: "mentor", read: "core", lost: "gone", coming: "soon" }}
    errors={{ wrong: "Tag is required field" }}
  >
    <SelectModalField fieldName="tag" label="Tag" required markDirty placeholder="Select tag" list={tags} getSelectedName={nameOf} />
    <SelectModalField
      fieldName="empty"
      label="Second tag"
      markDirty
      placeholder="Select tag"
      list={tags}
      getSelectedName={nameOf}
      exclude={["remote"]}
    />
    <SelectModalField fieldName="wrong" label="Third tag" placeholder="Select tag" list={tags} getSelectedName={nameOf} />
    <SelectModalField fieldName="long" label="Long name" list={tags} getSelectedName={nameOf} />
    <SelectModalField fieldName="fixed" label="Disabled" disabled list={tags} getSelectedName={nameOf} />
    <SelectModalField fieldName="read" label="Read-only" readOnly list={tags} getSelectedName={nameOf} />
    <SelectModalField fieldName="coming" label="Name on its way" nameStatus="loading" list={tags} getSelectedName={nameOf} />
    <SelectModalField fieldName="lost" label="Name not loaded" nameStatus="error" list={tags} getSelectedName={nameOf} />
    <SelectModalField fieldName="person" label="One of 1,000" placeholder="Select employee" list={people} getSelectedName={nameOf} />
  </GalleryForm>
);

/**
 * `SelectedChips` passes the `id` of the chip, while `level` comes from the `props` of
 * `additionalCheapLabel`. The id in the attribute keeps the buttons apart: "access-core" and
 * "access-speaker". `flex-none` keeps the button at full width when a long name needs space.
 */
const Access = ({ id, level }: { id: string; level: string }) => (
  <button type="button" className="flex-none rounded-sm underline" id={`access-${id}`}>
    {level}
  </button>
);

/**
 * Multiple selection. The chips of `read` have no remove buttons, because a read-only field passes
 * no `onDelete`. `wide` stacks its chips through `fullWidthOptions`, which leaves room for the
 * control in each one. `plain` has no `getChipsInfo` and so no chips; with `showSelectedValues`,
 * its text lists the ids, separated by commas, instead of their number.
 */
const Several = () => (
  <GalleryForm
    defaultValues={{ tags: ["mentor", "remote"], fixed: ["mentor", "remote"], read: ["mentor", "remote"], wide: ["core", "speaker"] }}
  >
    <MultiSelectModalField fieldName="none" label="None yet" placeholder="Select tags" list={tags} getChipsInfo={chipsOf} />
    <MultiSelectModalField fieldName="tags" label="Tags" markDirty placeholder="Select tags" list={tags} getChipsInfo={chipsOf} />
    <MultiSelectModalField fieldName="fixed" label="Disabled" disabled list={tags} getChipsInfo={chipsOf} />
    <MultiSelectModalField fieldName="read" label="Read-only" readOnly list={tags} getChipsInfo={chipsOf} />
    <MultiSelectModalField
      fullWidthOptions
      fieldName="wide"
      label="With a control in each chip"
      list={tags}
      getChipsInfo={chipsOf}
      additionalCheapLabel={{ component: Access, props: { level: "may edit" } }}
    />
    <MultiSelectModalField showSelectedValues fieldName="plain" label="Without chips" max={2} list={tags} />
  </GalleryForm>
);

/** Two further values are allowed, as with the shared limit of a list's filters. */
const Filter = () => (
  <div className="max-w-62">
    <GalleryForm defaultValues={{ tags: ["mentor", "remote"] }}>
      <div className="col-span-full">
        <MultiSelectModalField variant="standard" fieldName="positions" label="Positions" placeholder="Select positions" list={people} />
        <MultiSelectModalField
          variant="standard"
          fieldName="tags"
          label="Tags"
          placeholder="Select tags"
          max={2}
          maxWithSelected
          list={tags}
          getChipsInfo={chipsOf}
        />
        <MultiSelectModalField
          variant="standard"
          disabledIfNoMax
          max={0}
          fieldName="skills"
          label="Skills"
          placeholder="Select skills"
          list={tags}
        />
        <InputSelectField variant="standard" name="status" label="Status" placeholder="Select status" options={[]} />
        <SelectModalField
          variant="standard"
          fieldName="office"
          label="Office"
          placeholder="Select office"
          list={tags}
          getSelectedName={nameOf}
        />
      </div>
    </GalleryForm>
  </div>
);

/** Stores records instead of ids. */
function Records() {
  // Text of the last callback. `customGetMultiSelected` reads ["mentor"] from the stored record.
  // Removing that chip skips the field's own update because of `preventDefaultOnDelete`, but still
  // calls `onDelete`, so the output reads "deleted mentor" and the form value stays the same.
  const [lastCall, setLastCall] = useState("");
  return (
    <GalleryForm defaultValues={{ prices: [{ currency: "mentor" }] }}>
      <MultiSelectModalField
        fieldName="prices"
        label="Holds records"
        list={tags}
        customGetMultiSelected={(value: { currency: string }[]) => value.map(({ currency }) => currency)}
        getChipsInfo={chipsOf}
        preventDefaultOnChange
        preventDefaultOnDelete
        preventDefaultOnClear
        onChange={(ids: string[]) => setLastCall(`chosen ${ids.join()}`)}
        onDelete={(id) => setLastCall(`deleted ${id}`)}
        onClear={(ids: string[]) => setLastCall(`cleared ${ids.join()}`)}
      />
      <output aria-label="Told">{lastCall}</output>
    </GalleryForm>
  );
}

export default gallery("Field that opens a dialog", { One, Several, Filter, Records });
