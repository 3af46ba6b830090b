/*
 * Builds the path from the section through its folders to the current one, and shows it as links
 * with the last step as plain text. The measured width decides how many steps fit before Material
 * UI collapses the middle. The wrapper carries `breadcrumbsId`, which is shared with the code that
 * moves the focus when the folder changes.
 */
import Breadcrumbs from "@mui/material/Breadcrumbs";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { useSize } from "#kit/charts/useSize.ts";
import { useFilesPage } from "./FilesModule.tsx";
import { breadcrumbsId } from "./FocusOnFolderChange.tsx";

/** Maximum width in pixels of an item with its separator. */
const stepWidth = 160;

/** Shows the path to the current folder. If it is too long, its middle is collapsed. */
export function FilesBreadcrumbs() {
  const { t } = useTranslation("files");
  const { currentLocation, systemFolder, currentFolder } = useFilesPage();
  // A width of 500 allows floor(500 / 160) = 3 items. The minimum of 2 applies to narrow screens
  // and to a width of 0, and leaves room for the first and last step.
  const { ref, width } = useSize<HTMLDivElement>();
  const section = currentLocation && {
    to: `/files/${currentLocation.section}`,
    name: t(`files:components.filesNavigation.${currentLocation.section}`),
  };
  // System folders have no path of records, so their single step is made from the id and a
  // translated name.
  const folders = systemFolder ? [{ id: systemFolder, name: t(`files:components.systemFolders.${systemFolder}`) }] : currentFolder.path;
  // Without a location there are no steps at all, not even folders, since the path has to start
  // with a section.
  const steps = section ? [section, ...folders.map(({ id, name }) => ({ to: `/files/folders/${id}`, name }))] : [];
  return (
    <div ref={ref} id={breadcrumbsId} className="min-w-0 flex-1 overflow-hidden">
      <Breadcrumbs
        separator="›"
        maxItems={Math.max(2, Math.floor(width / stepWidth))}
        expandText={t("files:components.breadcrumbs.expand")}
        aria-label={t("files:components.breadcrumbs.label")}
        className="[&_ol]:flex-nowrap"
      >
        {steps.map(({ to, name }, index) =>
          index === steps.length - 1 ? (
            <b key={to} aria-current="page" className="block max-w-36 truncate text-ink">
              {name}
            </b>
          ) : (
            <Link key={to} to={to} className="block max-w-36 truncate font-semibold text-muted hover:text-ink">
              {name}
            </Link>
          ),
        )}
      </Breadcrumbs>
    </div>
  );
}
