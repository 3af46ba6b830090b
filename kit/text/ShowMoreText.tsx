import Button from "@mui/material/Button";
import { useCallback, useLayoutEffect, useRef, useState, type MouseEvent, type ReactNode } from "react";
import { useTranslation } from "react-i18next";

/** Text of three lines with a button that expands it. */
export function ShowMoreText({ children }: { children?: ReactNode }) {
  const { t } = useTranslation("core");
  const box = useRef<HTMLDivElement>(null);
  const collapsedHeight = useRef(0);
  const [isLong, setLong] = useState(false);
  const [isOpen, setOpen] = useState(false);

  const measure = useCallback(() => {
    const { scrollHeight, clientHeight } = box.current!;
    if (!isOpen) collapsedHeight.current = clientHeight;
    const maxRoundingError = 1;
    setLong(scrollHeight > collapsedHeight.current + maxRoundingError);
  }, [isOpen]);
  useLayoutEffect(() => {
    measure();
    // The width can change without rendering, when side panels open.
    const observer = new ResizeObserver(measure);
    observer.observe(box.current!);
    return () => observer.disconnect();
  }, [children, measure]);

  function toggle(event: MouseEvent) {
    // Prevents activating the surrounding card or row.
    event.stopPropagation();
    event.preventDefault();
    setOpen(!isOpen);
  }
  return (
    <div>
      {/* An image that loads in the hidden part does not change the observed size, so it is measured again. */}
      <div
        ref={box}
        onLoad={measure}
        // Scrolls only if the user follows a link to the hidden part, such as a footnote.
        onScroll={() => setOpen(true)}
        className={isOpen ? "" : "line-clamp-3 print:line-clamp-none"}
      >
        {children}
      </div>
      {isLong && (
        <Button size="small" onClick={toggle} className="mt-1 -mr-2.5 ml-auto flex">
          {t(`core:components.showMoreText.buttons.${isOpen ? "showLess" : "showMore"}`)}
        </Button>
      )}
    </div>
  );
}
