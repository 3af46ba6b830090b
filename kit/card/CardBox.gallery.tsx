/*
 * Shows cards in the states that are hard to reach in real pages: folded and joined in a stack,
 * loading, without padding, and clickable as a whole. Form and loading state live in the examples
 * themselves, so their switch and button change the cards as a real parent would.
 */
import Button from "@mui/material/Button";
import TextField from "@mui/material/TextField";
import { useState } from "react";
import { gallery } from "../gallery/gallery.ts";
import { CardBox } from "./CardBox.tsx";
import { CardStack } from "./CardStack.tsx";

const Fields = () => (
  <div className="grid gap-5 md:grid-cols-3">
    <TextField label="First name" defaultValue="Daria" />
    <TextField label="Last name" defaultValue="Kovalenko" />
    <TextField label="Middle name" />
  </div>
);

function Form() {
  // Passed as both `visibility` and `needOpen`, so turning the switch on also opens the card and
  // turning it off closes it. A click on the header still folds the card without changing the
  // switch.
  const [visible, setVisible] = useState(false);
  return (
    // Focusable like a dialog, to test that clicks on a header inside it are handled.
    <CardStack tabIndex={-1}>
      <CardBox title="Main information" required collapsible>
        <Fields />
      </CardBox>
      <CardBox title="Password" collapsible visibility={visible} onChangeVisibility={setVisible} needOpen={visible}>
        <Fields />
      </CardBox>
      <CardBox title="Address" collapsible collapseStartState>
        <Fields />
      </CardBox>
      <CardBox title="Candidate profile" collapsible collapseStartState>
        <Fields />
      </CardBox>
      <CardBox title="Job info" collapsible collapseStartState>
        <Fields />
      </CardBox>
    </CardStack>
  );
}

function Loading() {
  // The button that changes it is in the footer, which the loading placeholder does not cover, so
  // it can be pressed in both states.
  const [status, setStatus] = useState<"loading" | "success">("loading");
  return (
    <CardBox
      title="Time offs"
      status={status}
      footer={
        <Button fullWidth variant="outlined" onClick={() => setStatus(status === "loading" ? "success" : "loading")}>
          Reload
        </Button>
      }
    >
      <p>16 days of vacation are left until the end of the year.</p>
      <p>7 days of sick leave are left.</p>
    </CardBox>
  );
}

/**
 * The rows bring their own padding and dividers, because the body has none here.
 */
const Flush = () => (
  <CardBox title="Vacancies" disablePadding disableGap headerProps={{ action: <Button size="small">Assign</Button> }}>
    {["Product designer", "Data analyst"].map((name) => (
      <div key={name} className="border-b border-line-soft px-5 py-3 last:border-0">
        {name}
      </div>
    ))}
  </CardBox>
);

/**
 * Without a title there is no header, so a click reaches the handler on the card itself.
 */
const Pressed = () => (
  <CardBox disableCardAction={false} cardProps={{ onClick: () => {} }}>
    The whole card is one thing to press
  </CardBox>
);

export default gallery("CardBox", { Form, Loading, Flush, Pressed });
