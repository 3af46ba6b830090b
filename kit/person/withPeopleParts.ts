import type { PeopleParts } from "#core/people.ts";
import { noop } from "#core/requests/errors.ts";

/** A page together with what features add to it, so that it is drawn whole at once. What could not be fetched joins later. */
export const withPeopleParts =
  <Page>(name: keyof PeopleParts, load: () => Promise<Page>) =>
  async () => {
    const parts = import("./peopleParts.ts").then(({ loadPeopleParts }) => loadPeopleParts(name)).catch(noop);
    const [page] = await Promise.all([load(), parts]);
    return page;
  };
