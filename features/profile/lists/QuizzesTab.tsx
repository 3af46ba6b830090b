/*
 * Switches one tab between the user's own quiz links and the results view, using local state that
 * starts at "own". The own links are filtered on each render and serve both the counter and the
 * table, so those two agree. The second counter is read from the profile record, while the results
 * view gets only the navigation state for the way back.
 */
import { ClipboardTaskRegular, PersonStarRegular } from "@fluentui/react-icons";
import { useState } from "react";
import { ResponsibleResults } from "#features/quizzes/public.ts";
import { quizLinks } from "#features/tokens/public.ts";
import type { Profile } from "../hooks.ts";
import { returnToProfile } from "../returnToProfile.ts";
import { LinksTable } from "./LinksTable.tsx";
import { ownLinks } from "./ownLinks.ts";
import { TabCard } from "./TabCard.tsx";

const texts = "profile:components.profileQuizSurveyTabPanel.quizzesType";

/** Lists the tests that the user has to take, and the results of tests they are responsible for. */
export function QuizzesTab({ item }: { item: Profile }) {
  const [view, setView] = useState<"own" | "responsible">("own");
  // Computed even while the other view is selected, because the switch shows both counts at all
  // times.
  const links = ownLinks(quizLinks, item);
  return (
    <TabCard
      views={[
        { name: "own", icon: ClipboardTaskRegular, text: `${texts}.myQuizzes`, count: links.length },
        { name: "responsible", icon: PersonStarRegular, text: `${texts}.responsible`, count: item.quizzesResponsibleCount },
      ]}
      selected={view}
      onSelect={setView}
    >
      {view === "own" ? <LinksTable definition={quizLinks} links={links} /> : <ResponsibleResults state={returnToProfile} />}
    </TabCard>
  );
}
