/*
 * Two cards let a person enter a cloud training room: one joins an existing room, the other lets a
 * guide make one for a learner. The cards keep no state of their own. They draw what `state` holds
 * and send each change to a method of `lobby`, whose next state is expected back through the
 * props. Both cards read the same state, so work started in one also shows in the other.
 */
import { ChevronRight, CirclePlus, LogIn } from "lucide-react";
import type { ReactNode } from "react";
import { Button, Card, Field, Notice, SelectField } from "@/core/ui";
import type { CloudRole } from "@/engine";
import type { CloudRoom } from "../types";
import { canJoin, getChosenRoomId, type LobbyState, type RoomLobby } from "./lobby";
import { formatCloudPatientOption, formatCloudRoomOption } from "./lobbyOptions";

type LobbyProps = { lobby: RoomLobby; state: LobbyState };

/**
 * The guide's button stays enabled with nothing chosen, because `canJoin` is true for that role;
 * `joinRoom` then refuses with a message. For a learner it needs a room in the picker or a typed
 * id that isn't blank.
 */
export function JoinRoomCard({ lobby, state }: LobbyProps) {
  const isGuide = state.role === "therapist";
  // Called as a plain function and not rendered as a component: a component defined in here would
  // be a new type on each render, and the input would lose focus at every keystroke.
  const typeRoomId = (placeholder: string) => (
    <Field
      label="调试加入 roomId"
      placeholder={placeholder}
      autoCapitalize="none"
      autoComplete="off"
      spellCheck={false}
      value={state.typedRoomId}
      onChange={(event) => lobby.typeRoomId(event.target.value)}
    />
  );
  return (
    <LobbyCard title="进入共享训练页面" note="练习者可直接选择指导者发起的云训练室，无需复制 roomId。">
      <SelectField
        label="我的角色"
        value={state.role}
        onChange={(event) => void lobby.chooseRole(event.target.value as CloudRole)}
      >
        <option value="therapist">指导者</option>
        <option value="patient">练习者</option>
      </SelectField>
      {isGuide ? (
        <>
          {state.rooms.length > 0 && <RoomPicker lobby={lobby} state={state} />}
          {typeRoomId("手动输入 roomId")}
        </>
      ) : (
        <>
          <RoomPicker lobby={lobby} state={state} />
          <details className="group">
            <summary className="flex min-h-touch list-none items-center gap-3 rounded-chip text-muted [&::-webkit-details-marker]:hidden">
              <ChevronRight aria-hidden className="size-6 group-open:rotate-90" />
              手动加入备用入口
            </summary>
            {typeRoomId("极端情况下手动输入 roomId")}
          </details>
        </>
      )}
      <Button
        wide
        icon={LogIn}
        look={isGuide ? "quiet" : "primary"}
        busy={state.isBusy && !state.isCreating}
        disabled={!canJoin(state)}
        onClick={lobby.joinRoom}
      >
        加入云训练室
      </Button>
    </LobbyCard>
  );
}

function RoomPicker({ lobby, state }: LobbyProps) {
  const { rooms, isLoading, role, patients } = state;
  // Covers both a learner who is not in the list and one whose name is empty, hence `||` and not
  // `??`.
  const findName = ({ patientId }: CloudRoom) =>
    patients.find(({ id }) => id === patientId)?.name || "练习者";
  // Text of the option with the empty value. It shows when there are no rooms, and also when a
  // typed id has emptied the choice: typing "abc" makes `getChosenRoomId` return "" although rooms
  // are listed.
  const noRoom = rooms.length > 0 ? "请选择云训练室" : "暂无可加入云训练室";
  return (
    <SelectField
      label="可加入的云训练室"
      value={getChosenRoomId(state)}
      disabled={rooms.length === 0}
      onChange={(event) => lobby.chooseRoom(event.target.value)}
    >
      <option value="">{isLoading ? "正在加载云训练室..." : noRoom}</option>
      {rooms.map((room) => (
        <option key={room.id} value={room.id}>
          {formatCloudRoomOption(room, role === "therapist" ? findName(room) : undefined)}
        </option>
      ))}
    </SelectField>
  );
}

export function CreateRoomCard({ lobby, state }: LobbyProps) {
  // `isLoading` stays true after a first read that failed, so the notice about missing learners
  // appears only once an empty list has really been read. An empty `patientId` disables the
  // button, and `createRoom` checks it again.
  const { patients, patientId, isLoading, isCreating } = state;
  return (
    <LobbyCard title="指导者创建房间" note="创建后练习者可在自己的云训练室入口直接看到。">
      <SelectField
        label="选择练习者"
        value={patientId}
        disabled={patients.length === 0}
        onChange={(event) => lobby.choosePatient(event.target.value)}
      >
        <option value="">{isLoading ? "正在加载练习者..." : "请选择练习者"}</option>
        {patients.map((patient) => (
          <option key={patient.id} value={patient.id}>
            {formatCloudPatientOption(patient)}
          </option>
        ))}
      </SelectField>
      {!isLoading && patients.length === 0 && (
        <Notice meaning="info">暂未找到与你关联的练习者，请先在指导者/管理员流程中完成练习者绑定。</Notice>
      )}
      <Button wide icon={CirclePlus} busy={isCreating} disabled={!patientId} onClick={lobby.createRoom}>
        {isCreating ? "创建中..." : "创建云训练室"}
      </Button>
    </LobbyCard>
  );
}

function LobbyCard({ title, note, children }: { title: string; note: string; children: ReactNode }) {
  return (
    <Card className="grid gap-4">
      <div>
        <h2 className="text-lead">{title}</h2>
        <p className="leading-snug text-muted">{note}</p>
      </div>
      {children}
    </Card>
  );
}
