import { Component, type ReactNode } from "react";

type PlainOnFailureProps = {
  /** What is drawn; another one is tried anew. */
  text: string;
  plain: ReactNode;
  children: ReactNode;
};
type Tried = { text?: string; hasFailed: boolean };

/** Whatever a text does to its drawing, its reader still gets the words, and the page around stands. */
export class PlainOnFailure extends Component<PlainOnFailureProps, Tried> {
  override state: Tried = { hasFailed: false };

  static getDerivedStateFromError = (): Partial<Tried> => ({ hasFailed: true });
  static getDerivedStateFromProps = ({ text }: PlainOnFailureProps, tried: Tried): Tried | null =>
    text === tried.text ? null : { text, hasFailed: false };

  override render() {
    return this.state.hasFailed ? this.props.plain : this.props.children;
  }
}
