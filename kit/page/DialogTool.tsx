import { Suspense, useState, type ReactNode } from "react";
import { ToolButton, type ToolButtonProps } from "./ToolButton.tsx";

type DialogToolProps = Omit<ToolButtonProps, "onClick"> & {
  /** Draws what the tool opens; its code may come late. */
  dialog: (close: () => void) => ReactNode;
};

/** A tool of the top bar that opens something over the page. */
export function DialogTool({ dialog, ...button }: DialogToolProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <ToolButton {...button} aria-haspopup="dialog" aria-expanded={isOpen} onClick={() => setOpen(true)} />
      <Suspense>{isOpen && dialog(() => setOpen(false))}</Suspense>
    </>
  );
}
