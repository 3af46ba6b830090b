import { SearchRegular } from "@fluentui/react-icons";
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { DialogTool } from "#kit/page/DialogTool.tsx";

const SearchBar = lazyNamed(() => import("./SearchBar.tsx"), "SearchBar");

/** Finds people and vacancies from every page. */
export function SearchToolItem() {
  const { t } = useTranslation("search");
  useEffect(() => loadWhenIdle(SearchBar.preload), []);
  return (
    <DialogTool
      icon={SearchRegular}
      caption={t("search:components.item.tooltip.text")}
      tooltip={t("search:components.item.tooltip.search")}
      dialog={(close) => <SearchBar close={close} />}
    />
  );
}
