/*
 * Extends the shared media menu with an entry that opens the embed's link in a new tab and then
 * closes the menu. The entry is left out if `safeUrl` returns no address.
 */
import { OpenRegular } from "@fluentui/react-icons";
import MenuItem from "@mui/material/MenuItem";
import { safeUrl } from "../../rendering/safeUrl.ts";
import { linkTargetOf } from "../../media/links.ts";
import { MediaOptions } from "../../media/MediaOptions.tsx";
import type { OptionsProps } from "../editing.ts";

export function EmbedOptions(props: OptionsProps) {
  const { block, onClose } = props;
  const url = safeUrl(linkTargetOf(block.value[0]?.props)?.url);
  function open() {
    // `noopener` gives the new page no reference to this window, and `noreferrer` also withholds
    // the address it was opened from.
    window.open(url, "_blank", "noopener,noreferrer");
    onClose();
  }
  return (
    <>
      <MediaOptions {...props} />
      {url && (
        <MenuItem onClick={open} className="gap-2.5!">
          <OpenRegular fontSize={20} className="text-muted" />
          Open
        </MenuItem>
      )}
    </>
  );
}
