/*
 * Shows the dialog's options in two gallery examples built from sample tags and people. `Tools`
 * covers filtering, locked rows, a field without sorting and a custom dialog body. `Refreshed`
 * covers lists that grow, fail, load or stay empty. Both keep the list in state outside the dialog
 * and pass it down as a prop, so a callback from the dialog changes the list that it shows.
 */
import { LockClosed16Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import Checkbox from "@mui/material/Checkbox";
import FormControlLabel from "@mui/material/FormControlLabel";
import { useState } from "react";
import { GalleryForm } from "../../form/GalleryForm.tsx";
import { gallery } from "../../gallery/gallery.ts";
import { useCurrentModal } from "../../modal/CurrentModal.tsx";
import { people, tags } from "../gallery/records.ts";
import { MultiSelectModalField } from "../MultiSelectModalField.tsx";
import { SelectModalField } from "../SelectModalField.tsx";
import type { SelectHandlers } from "./SelectModal.tsx";

/**
 * Lookups use the complete records, so the chip of a selected tag is still found when the filter
 * has removed that tag from the field's list.
 */
const all = [...tags, ...people];
const find = (id: string) => all.find((item) => item.id === id);
const nameOf = (id: string) => find(id)?.name;
/**
 * Keeps the order of the ids. An unknown id gives undefined in its place.
 */
const chipsOf = (ids: string[]) => ids.map(find);

/** Options of the dialog: filters, icons in rows, disabled rows. */
function Tools() {
  // Lives here and not in the filter, since it decides which list the field gets: all tags, or the
  // first three.
  const [isShowingAll, setShowingAll] = useState(true);
  return (
    <GalleryForm>
      <MultiSelectModalField
        fieldName="tags"
        label="Tags"
        placeholder="Select tags"
        list={isShowingAll ? tags : tags.slice(0, 3)}
        disableFilterButton={false}
        renderFilterList={<FilterList onChange={setShowingAll} />}
        itemsSecondaryAction={({ color }) => color === "red" && <LockClosed16Regular className="text-muted" />}
        itemDisabled={({ color }) => color === "red"}
        getChipsInfo={chipsOf}
      />
      <SelectModalField
        fieldName="calm"
        label="Without sorting and notes"
        disableSortButton
        isNote={false}
        list={tags}
        getSelectedName={nameOf}
      />
      <SelectModalField
        fieldName="place"
        label="From a tree"
        placeholder="Select place"
        getSelectedName={(id) => id}
        dialogComponent={({ onSelect }) => <Places onSelect={onSelect} />}
      />
    </GalleryForm>
  );
}

/** Custom body, which receives the handlers of the field. */
function Places({ onSelect }: SelectHandlers) {
  // The custom body has to close the modal itself, as it replaces the one that would do so after a
  // selection.
  const { close } = useCurrentModal();
  // Hands the place to the field before closing. The place's text serves as its id, which is why
  // the field's `getSelectedName` returns the id unchanged.
  const select = (place: string) => {
    onSelect?.(place);
    close();
  };
  return (
    <ul className="px-5 pb-5">
      {["Kyiv", "Kyiv / Podil", "Lviv"].map((place) => (
        <li key={place} className={place.includes("/") ? "pl-5" : ""}>
          <Button size="small" onClick={() => select(place)}>
            {place}
          </Button>
        </li>
      ))}
    </ul>
  );
}

/**
 * Holds the tick of the checkbox and reports changes to `Tools`. Both states start as true, so the
 * checkbox and the list agree at first.
 */
function FilterList({ onChange }: { onChange: (isAll: boolean) => void }) {
  const [isAll, setAll] = useState(true);
  return (
    <FormControlLabel
      className="m-2"
      label="All tags"
      control={
        <Checkbox
          checked={isAll}
          onChange={(_, isOn) => {
            setAll(isOn);
            onChange(isOn);
          }}
        />
      }
    />
  );
}

/** The list changes while the dialog is open, for example by a response. */
function Refreshed() {
  // Starts with 20 people, so `loadMore` is true. The next page replaces the list with the first
  // 40 instead of appending, so a repeated call adds no duplicates. Once the list holds 40,
  // `loadMore` turns false.
  const [list, setList] = useState(people.slice(0, 20));
  // Switches the list and the status together: an error with no rows before the reload, success
  // with all tags after it.
  const [isLoaded, setLoaded] = useState(false);
  return (
    <GalleryForm defaultValues={{ people: ["person-0", "person-1"] }}>
      <MultiSelectModalField
        fieldName="people"
        label="Grows"
        list={list}
        loadMore={list.length < 40}
        onNextPage={() => setList(people.slice(0, 40))}
        getChipsInfo={chipsOf}
      />
      <SelectModalField
        fieldName="late"
        label="Fails at first"
        placeholder="Select tag"
        list={isLoaded ? tags : []}
        status={isLoaded ? "success" : "error"}
        onReload={() => setLoaded(true)}
        getSelectedName={nameOf}
      />
      <SelectModalField fieldName="slow" label="Loads" placeholder="Select tag" list={[]} status="loading" getSelectedName={nameOf} />
      <SelectModalField fieldName="none" label="Has no records" placeholder="Select tag" list={[]} getSelectedName={nameOf} />
    </GalleryForm>
  );
}

export default gallery("Dialog to choose in", { Tools, Refreshed });
