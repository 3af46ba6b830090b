import "#kit/theme/styles.css";

// The host page shows its ground and its mark at once; the client's code, which takes longer to read, starts a frame later.
requestAnimationFrame(() => setTimeout(() => void import("./main.tsx")));
