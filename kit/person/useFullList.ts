import { useNavigate } from "react-router";
import type { Id } from "#common/api.ts";
import type { PeopleSection } from "#core/people.ts";
import { registry } from "#core/registry.ts";
import { useCan } from "#core/session/useAuth.ts";

/**
 * Returns the props of a card with a person's latest records: a function that opens the page with all of them, such as "forms". If the user
 * cannot open it, the card contains all records. Users see cards about themselves without the permissions for these pages.
 */
export function useFullList(section: PeopleSection, id: Id, path: string): { fullList: boolean; onShowMore: () => void } {
  const navigate = useNavigate();
  const can = useCan();
  const page = registry.people?.pages?.find(({ path: pagePath, sections }) => pagePath === path && section in sections);
  const { permissions, compare } = page?.sections[section] ?? {};
  return { fullList: !can({ required: permissions, compare }), onShowMore: () => void navigate(`/${section}/${id}/${path}`) };
}
