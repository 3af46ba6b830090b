/*
 * Shows a popover with a search field, a row of group tabs and a grid of emoji buttons. Without a
 * query the grid holds the selected group; with one it holds the matches from all groups, and
 * choosing a tab clears the query. The popover is open for as long as it is mounted, so the parent
 * has to unmount it in `onClose`. Choosing an emoji only calls `onSelect`, which leaves the
 * closing to the parent too.
 */
import {
  AnimalPawPrintRegular,
  EmojiRegular,
  FlagRegular,
  FoodRegular,
  LightbulbRegular,
  SportSoccerRegular,
  VehicleCarRegular,
} from "@fluentui/react-icons";
import Popover from "@mui/material/Popover";
import { useDeferredValue, useMemo, useState, type KeyboardEvent } from "react";
import { useTranslation } from "react-i18next";
import { SearchField } from "#kit/form/SearchField.tsx";
import { lightTooltip } from "#kit/feedback/lightTooltip.tsx";

/**
 * The position of an entry is its index in `emojis`, and its name is also a translation key.
 * Reordering or renaming one must be matched in the emoji lists or in the texts.
 */
const groups = [
  { name: "people", Icon: EmojiRegular },
  { name: "nature", Icon: AnimalPawPrintRegular },
  { name: "food", Icon: FoodRegular },
  { name: "activities", Icon: SportSoccerRegular },
  { name: "travel", Icon: VehicleCarRegular },
  { name: "objects", Icon: LightbulbRegular },
  { name: "flags", Icon: FlagRegular },
] as const;

/**
 * Must agree with `grid-cols-8` and `col-span-8` in the markup; otherwise the up and down arrows
 * would land in another column.
 */
const columnCount = 8;
/** Number of cells by which each arrow key moves the focus. */
const steps: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -columnCount, ArrowDown: columnCount };

/** Moves the focus between cells with the arrow keys. */
function moveByKey(event: KeyboardEvent<HTMLElement>) {
  const step = steps[event.key];
  // Other keys have no step and keep their default action, such as Enter pressing the focused
  // button.
  if (!step) return;
  // Stops the arrow keys from also scrolling the grid.
  event.preventDefault();
  const cells = [...event.currentTarget.querySelectorAll<HTMLElement>("button")];
  // From index 3, ArrowDown focuses 11 and ArrowLeft focuses 2, while ArrowUp asks for -5, finds
  // nothing and leaves the focus in place. ArrowRight at the end of a row goes on to the next row,
  // as the cells form one flat list.
  cells[cells.indexOf(event.target as HTMLElement) + step]?.focus();
}

export type EmojiPickerProps = { label: string; anchor: HTMLElement; onClose: () => void; onSelect: (emoji: string) => void };

/** The emojis of each group, in the order of `groups`. */
type EmojiGroups = readonly (readonly [emoji: string, name: string, keywords: string])[][];

/** Shows all emojis, which can be searched in the user's language and are drawn by the system's font. */
export function EmojiPicker({ emojis, label, anchor, onClose, onSelect }: EmojiPickerProps & { emojis: EmojiGroups }) {
  const { t } = useTranslation("posts");
  const [groupIndex, setGroupIndex] = useState(0);
  const [search, setSearch] = useState("");
  // Deferred so that typing stays responsive while the grid catches up. Trimming makes a query of
  // spaces count as none.
  const query = useDeferredValue(search.trim().toLocaleLowerCase());
  const shown = useMemo(() => {
    // The index is set only from positions in `groups`, so the assertion holds as long as `emojis`
    // has an entry for each group.
    if (!query) return emojis[groupIndex]!;
    const startsWithQuery = ([, name]: EmojiGroups[number][number]) => name.toLocaleLowerCase().startsWith(query);
    // The name and the keywords are joined, so one test covers both, and a match may start in the
    // middle of a word.
    const found = emojis.flat().filter(([, name, keywords]) => `${name} ${keywords}`.toLocaleLowerCase().includes(query));
    // Names that begin with the query come first, and both parts keep the order of the lists. For
    // "cat", an emoji named "cat face" precedes one that has "cat" only among its keywords.
    return [...found.filter(startsWithQuery), ...found.filter((one) => !startsWithQuery(one))];
  }, [emojis, groupIndex, query]);
  const text = (name: string) => t(`posts:components.emoji.${name}`);

  return (
    <Popover
      open
      anchorEl={anchor}
      onClose={onClose}
      anchorOrigin={{ vertical: "top", horizontal: "right" }}
      transformOrigin={{ vertical: "bottom", horizontal: "right" }}
      slotProps={{ paper: { "aria-label": label, role: "dialog", className: "w-[314px] overflow-hidden" } }}
    >
      <SearchField
        disableFormWrapper
        isBar
        search={search}
        onChange={setSearch}
        placeholder={text("search")}
        inputProps={{ autoFocus: true }}
      />
      <div className="flex border-b border-line-raised px-3">
        {groups.map(({ name, Icon }, index) => {
          // No tab is marked during a search, because the results come from all groups.
          const isCurrent = !query && index === groupIndex;
          return (
            <button
              key={name}
              type="button"
              aria-label={text(name)}
              aria-pressed={isCurrent}
              onClick={() => {
                // Without this the query would still decide what is shown, and the chosen group
                // would stay hidden.
                setSearch("");
                setGroupIndex(index);
              }}
              className={`relative flex h-10 flex-1 items-center justify-center ${isCurrent ? "text-accent-ink after:absolute after:inset-x-0 after:bottom-0 after:h-[3px] after:rounded-t-[3px] after:bg-accent-mark" : "text-muted hover:text-ink"}`}
              {...lightTooltip(() => text(name))}
            >
              <Icon fontSize={20} />
            </button>
          );
        })}
      </div>
      <h3 className="px-3 pt-2 pb-1 text-xs font-semibold text-muted">{text(query ? "found" : groups[groupIndex]!.name)}</h3>
      {/* oxlint-disable-next-line jsx-a11y/no-static-element-interactions -- handles key events of the buttons inside */}
      <div onKeyDown={moveByKey} className="grid h-46 auto-rows-[36px] grid-cols-8 overflow-y-auto px-3 pb-1 [scrollbar-width:none]">
        {shown.map(([emoji, name], index) => (
          <button
            key={emoji}
            type="button"
            title={name}
            aria-label={name}
            tabIndex={index ? -1 : 0}
            onClick={() => onSelect(emoji)}
            className="flex items-center justify-center rounded-md font-emoji text-[20px]/none hover:bg-menu-hover focus-visible:-outline-offset-2"
          >
            {emoji}
          </button>
        ))}
        {shown.length === 0 && <p className="col-span-8 py-2 text-muted">{text("nothing")}</p>}
      </div>
    </Popover>
  );
}
