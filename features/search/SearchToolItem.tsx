import { SearchRegular } from "@fluentui/react-icons";
import { Suspense, useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { ToolButton } from "#kit/page/ToolButton.tsx";

const SearchBar = lazyNamed(() => import("./SearchBar.tsx"), "SearchBar");

/** Finds people and vacancies from every page. */
export function SearchToolItem() {
  const { t } = useTranslation("search");
  const [isOpen, setOpen] = useState(false);
  useEffect(() => loadWhenIdle(SearchBar.preload), []);
  return (
    <>
      <ToolButton
        icon={SearchRegular}
        caption={t("search:components.item.tooltip.text")}
        tooltip={t("search:components.item.tooltip.search")}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => setOpen(true)}
      />
      <Suspense>{isOpen && <SearchBar close={() => setOpen(false)} />}</Suspense>
    </>
  );
}
