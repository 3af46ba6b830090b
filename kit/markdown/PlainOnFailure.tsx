import { Component, type ReactNode } from "react";

type PlainOnFailureProps = {
  /** Rendered text. A change retries rendering. */
  text: string;
  plain: ReactNode;
  children: ReactNode;
};
type Tried = { text?: string; hasFailed: boolean };

/** Error boundary that shows the plain text if rendering fails. */
export class PlainOnFailure extends Component<PlainOnFailureProps, Tried> {
  override state: Tried = { hasFailed: false };

  static getDerivedStateFromError = (): Partial<Tried> => ({ hasFailed: true });
  static getDerivedStateFromProps = ({ text }: PlainOnFailureProps, tried: Tried): Tried | null =>
    text === tried.text ? null : { text, hasFailed: false };

  override render() {
    return this.state.hasFailed ? this.props.plain : this.props.children;
  }
}
