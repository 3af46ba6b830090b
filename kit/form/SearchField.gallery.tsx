/*
 * Shows the search field on top of a list, directly on the page and inside another form. The first
 * two keep their own text, while the last leaves it to the caller.
 */
import { SettingsRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { useState } from "react";
import { gallery } from "../gallery/gallery.ts";
import { SearchField } from "./SearchField.tsx";

function OnList() {
  // Starts with the same text as the field, which does not report its initial value.
  const [text, setText] = useState("design");
  return (
    <div className="overflow-hidden rounded-lg border border-line bg-surface">
      <SearchField search="design" placeholder="Search positions" onChange={setText} />
      <output className="block p-5" aria-label="Searched">
        {text}
      </output>
    </div>
  );
}

const OnPage = () => <SearchField withBg placeholder="Search employees" onChange={() => {}} />;

function InForm() {
  // Passed back as search, without which typing would have no visible effect. The second field has
  // a fixed text and therefore never changes.
  const [text, setText] = useState("");
  const tool = (
    <IconButton size="small" aria-label="Search settings">
      <SettingsRegular fontSize={16} />
    </IconButton>
  );
  return (
    <div className="flex gap-5">
      <SearchField disableFormWrapper search={text} placeholder="Search" onChange={setText} />
      <SearchField disableFormWrapper search="no such thing" error endAdornments={[tool]} placeholder="Search tags" onChange={() => {}} />
    </div>
  );
}

export default gallery("Search", { "On a list": OnList, "On the page": OnPage, "Inside a form": InForm });
