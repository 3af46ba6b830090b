/*
 * Shows the dialog buttons in several forms: multiple selection, single selection with an icon and
 * tooltip, disabled, and icon only. They all report to one `select` function, whose result appears
 * in the output at the end.
 */
import { Add16Regular, DocumentText20Regular } from "@fluentui/react-icons";
import { useState } from "react";
import { gallery } from "../gallery/gallery.ts";
import { tags } from "./gallery/records.ts";
import { SelectModalButton, SelectModalIconButton } from "./SelectModalButton.tsx";

function Buttons() {
  // Only the first button receives this state as its initial selection. The others open without a
  // selected id, even after a choice.
  const [selected, setSelected] = useState<string[]>(["core"]);
  // Single selection passes a string and multiple selection an array. `flat` makes both a list:
  // "remote" becomes ["remote"], and ["core", "remote"] stays as it is.
  const select = (selection: string | string[]) => setSelected([selection].flat());
  return (
    <div className="flex items-center gap-3">
      <SelectModalButton multi list={tags} selected={selected} dialogTitle="Select tags" onSelect={select}>
        Several
      </SelectModalButton>
      <SelectModalButton
        list={tags}
        buttonProps={{ variant: "outlined", startIcon: <Add16Regular /> }}
        tooltip="Adds one tag"
        onSelect={select}
      >
        Add
      </SelectModalButton>
      <SelectModalButton list={tags} buttonProps={{ disabled: true }} tooltip="Nobody may" onSelect={select}>
        Disabled
      </SelectModalButton>
      <SelectModalIconButton list={tags} tooltip="Select template" dialogTitle="Select template" onSelect={select}>
        <DocumentText20Regular />
      </SelectModalIconButton>
      <output aria-label="Chosen">{selected.join(", ")}</output>
    </div>
  );
}

export default gallery("Buttons that open a dialog", { Buttons });
