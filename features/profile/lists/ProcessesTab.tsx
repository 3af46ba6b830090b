/*
 * Switches between two views of a person's processes. The selected view is the only state here: it
 * highlights the tab and is passed on as the `type` of the list.
 */
import { FlowRegular, PersonStarRegular } from "@fluentui/react-icons";
import { useState } from "react";
import { PersonProcesses } from "#features/processes/public.ts";
import { useProfile, type Profile } from "../hooks.ts";
import { returnToProfile } from "../returnToProfile.ts";
import { TabCard } from "./TabCard.tsx";

/**
 * The card receives the keys below this prefix, not translated texts.
 */
const texts = "profile:components.profileProcessTabPanel.processType";

/** Lists the user's own processes, and those with a step they are responsible for. */
export function ProcessesTab({ item }: { item: Profile }) {
  // The counts on the tabs come from the profile record and not from the list, so the profile is
  // reloaded after a deletion to bring them up to date.
  const { load } = useProfile();
  const [view, setView] = useState<"assignProcess" | "responsibleProcess">("assignProcess");
  return (
    <TabCard
      views={[
        { name: "assignProcess", icon: FlowRegular, text: `${texts}.myProcess`, count: item.processAssignedCount ?? 0 },
        {
          name: "responsibleProcess",
          icon: PersonStarRegular,
          text: `${texts}.responsible`,
          count: item.processAssignResponsibleCount ?? 0,
        },
      ]}
      selected={view}
      onSelect={setView}
    >
      <PersonProcesses userId={item.id} type={view} state={returnToProfile} onDeleted={load} />
    </TabCard>
  );
}
