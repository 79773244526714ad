// Plays the slide check's own script: a piece that fits into a gap.
globalThis.showSlideCheck = ({ language, place }) =>
  new Promise(pass => {
    const hint = language === 'en-US' ? 'Slide the piece into the gap' : '拖动滑块，将拼图移入缺口'
    place.innerHTML = `
      <style>
        .picture { position: relative; height: 160px; border-radius: 16px; background: #ff82a344; }
        .picture i { position: absolute; top: 56px; width: 48px; height: 48px; border-radius: 8px; background: #0006; }
        .picture .piece { border: 2px solid var(--brand); background: var(--page); }
        input { width: 100%; height: 48px; accent-color: var(--brand); }
        p { text-align: center; }
      </style>
      <div class="picture"><i></i><i class="piece"></i></div>
      <input type="range" min="0" max="100" value="0" />
      <p></p>`
    place.querySelector('p').textContent = hint
    const [gap, piece] = place.querySelectorAll('i')
    const slider = place.querySelector('input')
    slider.ariaLabel = hint
    // Lies between 35 and 94, so the gap is far from the start and a slider left at 0 can't fit.
    const wanted = 35 + Math.floor(Math.random() * 60)
    // The percentage is of the room that the 48 px piece leaves: in a picture 300 px wide, 50
    // means 126 px, and 100 still ends at the edge.
    const move = (part, percent) => (part.style.left = `calc((100% - 48px) * ${percent / 100})`)
    move(gap, wanted)
    move(piece, 0)
    slider.addEventListener('input', () => move(piece, slider.value))
    // Fires when the slider is let go, so passing over the gap isn't enough. With the gap at 60,
    // 58 to 62 pass; after a miss the promise stays open for another try.
    slider.addEventListener('change', () => {
      if (Math.abs(slider.value - wanted) <= 2) pass(`practice-slide:${Date.now()}`)
    })
  })
