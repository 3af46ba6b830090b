import { Add16Regular, DocumentText20Regular } from "@fluentui/react-icons";
import { useState } from "react";
import { gallery } from "../gallery/gallery.ts";
import { tags } from "./gallery/records.ts";
import { SelectModalButton, SelectModalIconButton } from "./SelectModalButton.tsx";

function Buttons() {
  const [chosen, setChosen] = useState<string[]>(["core"]);
  const choose = (choice: string | string[]) => setChosen([choice].flat());
  return (
    <div className="flex items-center gap-3">
      <SelectModalButton multi list={tags} selected={chosen} dialogTitle="Select tags" onSelect={choose}>
        Several
      </SelectModalButton>
      <SelectModalButton
        list={tags}
        buttonProps={{ variant: "outlined", startIcon: <Add16Regular /> }}
        tooltip="Adds one tag"
        onSelect={choose}
      >
        Add
      </SelectModalButton>
      <SelectModalButton list={tags} buttonProps={{ disabled: true }} tooltip="Nobody may" onSelect={choose}>
        Disabled
      </SelectModalButton>
      <SelectModalIconButton list={tags} tooltip="Select template" dialogTitle="Select template" onSelect={choose}>
        <DocumentText20Regular />
      </SelectModalIconButton>
      <output aria-label="Chosen">{chosen.join(", ")}</output>
    </div>
  );
}

export default gallery("Buttons that open a dialog", { Buttons });
