/*
 * Draws tags as coloured chips, either singly or as a wrapping row in a card. The row reuses the
 * single chip and renders nothing for a missing or empty list.
 */
import type { RequestStatus } from "#core/requests/errors.ts";
import { CardFrame } from "#kit/card/CardFrame.tsx";
import { ChipLabel, type ChipLabelProps } from "#kit/list/ChipLabel.tsx";

type TagEntry = { id: string; name?: string | null; color?: string | null };

/**
 * A passed `label` replaces the tag's name, but the colour is set after the spread and comes from
 * the tag.
 */
export const TagChip = ({ item, label = item.name, ...props }: ChipLabelProps & { item: TagEntry }) => (
  <ChipLabel {...props} label={label} bgColor={item.color} />
);

/** Shows the tags of a person, or nothing if there are none. */
export const TagsViewBox = ({ list, status }: { list?: TagEntry[] | null; status?: RequestStatus }) =>
  list?.length ? (
    <CardFrame isOpen status={status}>
      <div className="flex flex-wrap gap-1">
        {list.map((item) => (
          <TagChip key={item.id} item={item} disableMargin />
        ))}
      </div>
    </CardFrame>
  ) : null;
