/*
 * Puts the search into the tray as a button that opens a dialog. The search bar is a separate lazy
 * module, so the button can appear before it is loaded.
 */
import { SearchRegular } from "@fluentui/react-icons";
import { useEffect } from "react";
import { withTranslations } from "#core/i18n/translator.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { DialogTool } from "#kit/page/DialogTool.tsx";

const SearchBar = lazyNamed(() => withTranslations(import("./SearchBar.tsx"), "search"), "SearchBar");

/** Opens the search for people and vacancies, which is available on all pages. */
export function SearchToolItem() {
  const translate = useMenuText();
  // Fetches the search bar when the browser is idle, so that the first click needn't wait for it.
  useEffect(() => loadWhenIdle(SearchBar.preload), []);
  return (
    <DialogTool
      icon={SearchRegular}
      caption={translate("search:tray.toolItem.search.caption")}
      tooltip={translate("search:tray.toolItem.search.tooltip")}
      dialog={(close) => <SearchBar close={close} />}
    />
  );
}
