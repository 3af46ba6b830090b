/*
 * Runs a menu hook in a throwaway component, because hooks work only during rendering. Static
 * rendering is synchronous, so the names that the component captures are ready for the return
 * statement.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { Provider } from "react-redux";
import { MemoryRouter } from "react-router";
import { authSlice } from "#core/session/authSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { toEntries } from "../menu/menuItems.ts";
import type { ActionsMenuItem } from "../menu/types.ts";
import { textOf } from "../text/textOf.ts";

/** Returns the commands of a menu for given permissions, as the last segments of their translation keys. */
export function commandNames(useItems: () => ActionsMenuItem[], permissions: string[]): string {
  const store = createAppStore([]);
  // Has to precede the rendering, which happens once and does not follow later changes of the
  // store.
  store.dispatch(authSlice.actions.touchToken({ id: "viewer", permissions }));
  let names: string[] = [];
  function Menu() {
    const entries = toEntries(useItems()).filter(({ type }) => type !== "divider");
    // "jobs.menu.edit" becomes "edit", and a text without dots stays whole.
    names = entries.map(({ text }) =>
      textOf(text as string)
        .split(".")
        .at(-1)!,
    );
    return null;
  }
  renderToStaticMarkup(
    <Provider store={store}>
      <MemoryRouter>
        <Menu />
      </MemoryRouter>
    </Provider>,
  );
  return names.join(" ");
}
