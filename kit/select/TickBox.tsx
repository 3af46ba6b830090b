/** Visual checkbox. The row handles the interaction. */
export const TickBox = ({ isOn }: { isOn: boolean }) => (
  <span
    className={`flex size-4 flex-none items-center justify-center rounded-sm border-[1.5px] ${isOn ? "border-accent-focus bg-accent" : "border-control bg-field"}`}
  >
    {isOn && (
      <svg width="16" height="16" className="flex-none fill-none stroke-on-accent stroke-2">
        <path d="m4.5 8.3 2.4 2.4 4.6-5" />
      </svg>
    )}
  </span>
);
