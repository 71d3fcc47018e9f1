import { RotateCw } from "lucide-react";
import { Component, type ReactNode } from "react";
import { Button, StateCard } from "@/core/ui";

/** A training that can't be loaded, or breaks, leaves the room around it standing: the way back into it is long. */
export class TrainingBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    console.error("[cloud-room] the training failed", error);
  }

  override render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <StateCard
        state="failed"
        title="训练页面暂时打不开，云训练室仍然连接着。"
        action={
          <Button icon={RotateCw} onClick={() => this.setState({ hasFailed: false })}>
            重试
          </Button>
        }
        className="mx-auto mt-8 w-full max-w-xl"
      >
        如果仍然打不开，请刷新页面，再加入云训练室。
      </StateCard>
    );
  }
}
