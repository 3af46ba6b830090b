/*
 * Adds a sidebar card with a person's assigned links to the pages of users and candidates. Each
 * entry of `cards` takes its place after another card and reads `tokens` from the person. The
 * links are sorted newest first and passed to the box, whose button leads to the section's assign
 * page.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { PersonCardExtension } from "#kit/person/peopleExtensions.ts";
import { linkTypeOf, type AssignedLink } from "./links/linkTypes.ts";
import { TokensAssignedLinksBox } from "./people/TokensAssignedLinksBox.tsx";

type LinksProps = { of: "users" | "candidates"; id: string; tokens: AssignedLink[] };

function AssignedLinks({ of, id, tokens }: LinksProps) {
  const { t } = useTranslation(of);
  const navigate = useNavigate();
  // The box cuts off the list after its first few links, so this order decides which ones are
  // seen. `toSorted` leaves the array of the person unchanged.
  const newestFirst = useMemo(() => tokens.toSorted((one, other) => other.createdAt.localeCompare(one.createdAt)), [tokens]);
  const backTitleKey = of === "users" ? "goBackButtonTitleSingle" : "goBackButtonTitle";
  return (
    <TokensAssignedLinksBox
      tokens={newestFirst}
      title={t(`${of}:pages.assign.pageTitle`)}
      returnTo={`/${of}/${id}`}
      returnToTitle={`${of}:pages.info.${backTitleKey}`}
      onShowMore={() => navigate(`/${of}/${id}/assign`)}
    />
  );
}

const linksCard = (section: "users" | "candidates", previousCard: string): PersonCardExtension => ({
  after: { [section]: previousCard },
  isInSidebar: true,
  property: "tokens",
  render({ id, ...person }) {
    const { tokens } = person as { tokens?: AssignedLink[] | null };
    // Renders no card if `tokens` is missing, null or empty, or if no link has a known type.
    return tokens?.some(linkTypeOf) && <AssignedLinks of={section} {...{ id, tokens }} />;
  },
});

export const cards: PersonCardExtension[] = [
  linksCard("users", "leaveRequests"),
  { ...linksCard("candidates", "files"), afterInColumn: "pastHirings" },
];
