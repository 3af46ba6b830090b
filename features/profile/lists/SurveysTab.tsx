import { surveyLinks } from "#features/tokens/public.ts";
import type { Profile } from "../hooks.ts";
import { LinksTable } from "./LinksTable.tsx";
import { ownLinks } from "./ownLinks.ts";
import { TabSurface } from "./TabCard.tsx";

/** Lists the forms that the user has to answer. */
export const SurveysTab = ({ item }: { item: Profile }) => (
  <TabSurface>
    <LinksTable definition={surveyLinks} links={ownLinks(surveyLinks, item)} />
  </TabSurface>
);
