import { surveyLinks } from "#features/tokens/public.ts";
import type { Profile } from "../hooks.ts";
import { LinksTable } from "./LinksTable.tsx";
import { ownLinks } from "./ownLinks.ts";
import { TabSurface } from "./TabCard.tsx";

/** The forms that wait for one's answers. */
export const SurveysTab = ({ item }: { item: Profile }) => (
  <TabSurface>
    <LinksTable of={surveyLinks} links={ownLinks(surveyLinks, item)} />
  </TabSurface>
);
