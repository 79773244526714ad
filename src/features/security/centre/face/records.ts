/** What lets a face sign in on one phone; all empty and 0 to switch it off. */
interface FaceBinding {
  faceId: 0 | 1
  faceUid: string
  faceToken: string
}

declare module '@/api/operations' {
  interface Operations {
    /** For the first time. */
    setFace: { sends: FaceBinding; gives: null }
    updateFace: { sends: FaceBinding; gives: null }
  }
}

export {}
