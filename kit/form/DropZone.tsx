/*
 * Wraps content and passes files that are dropped on it to `onFiles`. While files are over the
 * content, an overlay with the label covers it, and leaving the overlay hides it again. Other
 * drags, such as selected text, are ignored and go on to the surrounding elements.
 */
import { ArrowUploadRegular } from "@fluentui/react-icons";
import { useState, type ComponentProps, type DragEvent } from "react";

type DropZoneProps = ComponentProps<"div"> & {
  /** Shown while the user drags files over the content. */
  label: string;
  /** Receives dropped files. If undefined, dropping is disabled. */
  onFiles?: (files: File[]) => void;
};

/** Accepts files dropped anywhere on its content. */
export function DropZone({ label, onFiles, className = "", children, ...props }: DropZoneProps) {
  const [isOver, setOver] = useState(false);
  const canDrop = ({ dataTransfer }: DragEvent) => !!onFiles && dataTransfer.types.includes("Files");

  function dragOver(event: DragEvent) {
    if (!canDrop(event)) return;
    // The browser allows a drop only where the default action of dragging over is prevented.
    event.preventDefault();
    event.stopPropagation();
    setOver(true);
  }
  function drop(event: DragEvent) {
    if (!canDrop(event)) return;
    event.preventDefault();
    event.stopPropagation();
    setOver(false);
    onFiles?.([...event.dataTransfer.files]);
  }
  // The overlay's children ignore the pointer. Otherwise moving onto the icon or the label would
  // fire `dragleave` on the overlay and hide it.
  return (
    <div {...props} onDragEnter={dragOver} onDragOver={dragOver} onDrop={drop} className={`relative ${className}`}>
      {children}
      {isOver && (
        <div
          onDragLeave={() => setOver(false)}
          className="absolute inset-0 z-10 flex items-center justify-center gap-3 rounded-lg border border-dashed border-accent-mark bg-accent-soft font-semibold text-accent-ink *:pointer-events-none"
        >
          <ArrowUploadRegular fontSize={32} />
          <span>{label}</span>
        </div>
      )}
    </div>
  );
}
